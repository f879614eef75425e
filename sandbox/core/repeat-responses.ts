import type { MiddlewareHandler } from "hono";
import type { SandboxEnv } from "./service";

const REMEMBERED_RESPONSES = 1000;

/** A client that missed the response to a write sends it again with the same key: it gets the first response. */
export function repeatResponses(): MiddlewareHandler<SandboxEnv> {
  const responses = new Map<string, Response>();
  return async (c, next) => {
    const key = c.req.header("Idempotency-Key");
    const known = key && responses.get(key);
    if (known) return known.clone();
    await next();
    if (!key || !c.res.ok) return;
    responses.set(key, c.res.clone());
    const [oldest] = responses.keys();
    if (oldest && responses.size > REMEMBERED_RESPONSES) responses.delete(oldest);
  };
}
