import type { HttpBindings } from "@hono/node-server";
import { type Context, Hono, type MiddlewareHandler } from "hono";
import type { Account } from "@/services/accounts/accounts.types";
import type { Backend } from "../backend";
import { ConnectionCut } from "../control/faults";
import { type Fields, isFields, parseFields } from "../fields";
import { notFound, ServiceError } from "../service-error";
import { getOperationName } from "./graphql-document";
import { toWire } from "./wire";

export type SandboxEnv = { Bindings: Partial<HttpBindings> };
export type SandboxContext = Context<SandboxEnv>;
export type Service = Hono<SandboxEnv>;

export const readJson = async (c: SandboxContext): Promise<Fields> => parseFields(await c.req.text());

/** The answer as JSON, with addresses on the origin that the request came to. */
export const answer = (c: SandboxContext, value: unknown = {}, status: 200 | 201 = 200): Response =>
  c.body(toWire(value, new URL(c.req.url).origin), status, { "Content-Type": "application/json" });

async function getPayload(c: SandboxContext): Promise<unknown> {
  if (!c.req.header("Content-Type")?.includes("json")) return c.req.query();
  const text = await c.req.text();
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}

/** Writes every request down, then lets the faults in force have their way with it. */
export const observe =
  ({ log, faults }: Backend): MiddlewareHandler<SandboxEnv> =>
  async (c, next) => {
    // The router's own idea of the path lacks a "/" at the end.
    const name = new URL(c.req.url).pathname;
    const payload = await getPayload(c);
    log.add({ kind: "http", name, method: c.req.method, payload });
    const operation =
      isFields(payload) && typeof payload.query === "string" ? getOperationName(payload.query) : undefined;
    await faults.disturb(name, operation);
    await next();
  };

function cutConnection(c: SandboxContext): Response {
  c.env.incoming?.socket.destroy();
  return c.body(null, 503);
}

type Describe = (error: ServiceError, path: string) => Fields;

/** Routes that belong together, and the form in which they report every failure. */
export function createRoutes(describe: Describe, define: (routes: Service) => void): Service {
  const routes: Service = new Hono({ strict: false });
  routes.onError((error, c) => {
    if (error instanceof ConnectionCut) return cutConnection(c);
    if (error instanceof ServiceError) {
      const { retry_after: delay } = error.data;
      if (typeof delay === "number") c.header("Retry-After", String(delay));
      return c.json(describe(error, c.req.path), error.status);
    }
    console.error(error);
    return c.json(describe(new ServiceError("internal", "The sandbox failed; its console says why"), c.req.path), 500);
  });
  define(routes);
  routes.all("*", () => {
    throw notFound("Path");
  });
  return routes;
}

/** The routes of a backend service, which the control door watches and disturbs. */
export const createService = (backend: Backend, describe: Describe, define: (service: Service) => void): Service =>
  createRoutes(describe, (service) => {
    service.use(observe(backend));
    define(service);
  });

/** The body in which most services report a failure. */
export const describeError: Describe = ({ type, message, data }) => ({ error: { type, message, data } });

export function getBearerToken(c: SandboxContext): string {
  return c.req.header("Authorization")?.match(/^Bearer (.+)$/)?.[1] ?? "";
}

export function findAccountOfToken({ workspace, signIns }: Backend, token: string): Account | undefined {
  const accountId = signIns.findSession(token)?.accountId;
  return workspace.accounts.find(({ account_id }) => account_id === accountId);
}

export function requireAccount(backend: Backend, c: SandboxContext, errorType = "authentication"): Account {
  const account = findAccountOfToken(backend, getBearerToken(c));
  if (!account) throw new ServiceError(errorType, "The access token is missing, unknown or expired", { status: 401 });
  return account;
}
