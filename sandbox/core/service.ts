import type { HttpBindings } from "@hono/node-server";
import { type Context, Hono, type MiddlewareHandler } from "hono";
import type { Backend } from "./backend";
import { ConnectionCut } from "./faults";
import { getOperationName } from "./graphql-document";
import { type Fields, isFields } from "./schemas";
import { notFound, type ServiceError, toServiceError } from "./service-error";

export type SandboxEnv = {
  Bindings: Partial<HttpBindings>;
  /** `accessToken` replaces the token of the request's own header. */
  Variables: { accessToken?: string };
};
export type SandboxContext = Context<SandboxEnv>;

/** Returns a JSON body, or plain text. */
type DescribeError<Body = Fields | string> = (error: ServiceError, path: string) => Body;

/** A group of endpoints under one path, with one format for its errors. */
export interface Service {
  basePath: string;
  describeError: DescribeError;
  /** Keeps its requests out of the traffic log and safe from injected faults. */
  isUnobserved?: boolean;
}

async function getPayload(c: SandboxContext): Promise<unknown> {
  if (!c.req.header("Content-Type")?.includes("json")) return c.req.query();
  const text = await c.req.text();
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}

/** Logs every request, then applies the injected faults to it. */
export const observe =
  ({ log, faults }: Backend): MiddlewareHandler<SandboxEnv> =>
  async (c, next) => {
    // `c.req.path` drops a trailing slash.
    const name = new URL(c.req.url).pathname;
    const payload = await getPayload(c);
    log.add({ kind: "http", name, method: c.req.method, payload });
    const operation =
      isFields(payload) && typeof payload.query === "string" ? getOperationName(payload.query) : undefined;
    await faults.disturb({ name, method: c.req.method, operation }, next);
  };

/**
 * Cuts the connection; after the service has done its work, only once the headers are out. Browsers send a request again
 * by themselves when a reused connection breaks before those.
 */
function cutConnection(c: SandboxContext, { isAfterWork, gatewayStatus }: ConnectionCut): Response {
  if (gatewayStatus) return c.html("<h1>Bad gateway</h1>", gatewayStatus as 502);
  if (isAfterWork) return c.body(null, 200, { "Content-Length": "1", Connection: "close" });
  c.env.incoming?.socket.destroy();
  return c.body(null, 503);
}

/** Creates a router that reports every failure, an unknown path included, in one format. */
export function createRoutes(describe: DescribeError, define: (routes: Hono<SandboxEnv>) => void): Hono<SandboxEnv> {
  const routes = new Hono<SandboxEnv>({ strict: false });
  routes.onError((cause, c) => {
    if (cause instanceof ConnectionCut) return cutConnection(c, cause);
    const error = toServiceError(cause);
    const { retry_after: delay } = error.data;
    if (typeof delay === "number") c.header("Retry-After", String(delay));
    const body = describe(error, c.req.path);
    return typeof body === "string" ? c.text(body, error.status) : c.json(body, error.status);
  });
  define(routes);
  routes.all("*", () => {
    throw notFound("Path");
  });
  return routes;
}

/** The error format of most services. */
export const describeError: DescribeError<Fields> = ({ type, message, data }) => ({ error: { type, message, data } });
