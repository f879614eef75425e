import { z } from "zod";
import type { Backend } from "./backend";
import type { Pushes } from "./pushes";
import { parse, parseJson } from "./schemas";
import type { SandboxContext, Service } from "./service";
import { invalid } from "./service-error";
import { toWire } from "./wire";
import type { Workspace } from "./workspace";

type Method = "GET" | "POST" | "PUT" | "PATCH" | "DELETE";

type ParamNames<Path extends string> = Path extends `${string}/:${infer Rest}`
  ? Rest extends `${infer Name}/${infer Tail}`
    ? Name | ParamNames<`/${Tail}`>
    : Rest
  : never;

/** What every handler gets, over HTTP and over a socket. */
export interface HandlerContext {
  backend: Backend;
  workspace: Workspace;
  pushes: Pushes;
}

interface HttpContext<Path extends string, Query> {
  params: Record<ParamNames<Path>, string>;
  query: Query;
  /** For headers, and for responses that are not JSON. */
  c: SandboxContext;
}

interface WireType<Result> {
  readonly type?: Result;
}

/** Names the page's type of a response, so that the compiler checks the handler against it. */
export const wire = <Result>(): WireType<Result> => ({});

interface Contract<Caller, Body, Result> {
  /** Throws unless the caller has the right. Runs before the body is read. */
  authorize?: (context: HandlerContext & Caller) => void;
  /** Without a schema any JSON object is accepted and ignored. */
  body?: z.ZodType<Body>;
  /** Without it the handler returns nothing and the response is `{}`. */
  response?: WireType<Result>;
}

/** An endpoint that depends on nothing but its caller and its body, so that a socket or a batch can run it too. */
export interface ActionDeclaration<Caller, Body, Result> extends Contract<Caller, Body, Result> {
  handle: (context: HandlerContext & Caller & { body: Body }) => NoInfer<Result>;
}

interface Declaration<Caller, Path extends string, Query, Body, Result> extends Contract<Caller, Body, Result> {
  query?: z.ZodType<Query>;
  /** Also takes the body as form data; a repeated field becomes a list. */
  acceptsForm?: boolean;
  status?: 201;
  handle: (
    context: HandlerContext & Caller & HttpContext<Path, Query> & { body: Body },
  ) => NoInfer<Result> | Response | Promise<NoInfer<Result> | Response>;
}

export interface Endpoint {
  service: Service;
  method: Method;
  paths: string[];
  isPublic: boolean;
  body: z.ZodType;
  respond: (backend: Backend, c: SandboxContext) => Promise<Response>;
}

const NO_FIELDS = z.object({});

const createContext = <Caller>(backend: Backend, caller: Caller) => ({
  backend,
  workspace: backend.workspace,
  pushes: backend.pushes,
  ...caller,
});

// A declaration without a schema has the type `unknown` for that part.
const parseOptional = <Value>(schema: z.ZodType<Value> | undefined, value: unknown) =>
  parse(schema ?? NO_FIELDS, value) as Value;

export const getBearerToken = (c: SandboxContext): string =>
  c.get("accessToken") ?? c.req.header("Authorization")?.match(/^Bearer (.+)$/)?.[1] ?? "";

async function readBody(c: SandboxContext, acceptsForm = false): Promise<unknown> {
  if (!acceptsForm || !c.req.header("Content-Type")?.includes("form")) return parseJson(await c.req.text());
  return c.req.parseBody({ all: true }).catch(() => {
    throw invalid("The request is not a valid form");
  });
}

/** Runs an action outside HTTP, with the same checks. */
export function runAction<Caller, Body, Result>(
  { authorize, body, handle }: ActionDeclaration<Caller, Body, Result>,
  backend: Backend,
  caller: Caller,
  payload: unknown,
): Result {
  const context = createContext(backend, caller);
  authorize?.(context);
  return handle({ ...context, body: parseOptional(body, payload) });
}

function createMethods<Caller>(service: Service, authenticate: Authenticate<Caller>, isPublic: boolean) {
  const declare =
    (method: Method) =>
    <Path extends string, Query, Body, Result = void>(
      path: Path | Path[],
      declaration: Declaration<Caller, Path, Query, Body, Result>,
    ): Endpoint => ({
      service,
      method,
      paths: Array.isArray(path) ? path : [path],
      isPublic,
      body: declaration.body ?? NO_FIELDS,
      async respond(backend, c) {
        const context = createContext(backend, authenticate(backend, getBearerToken(c)));
        declaration.authorize?.(context);
        const result = await declaration.handle({
          ...context,
          c,
          params: c.req.param() as Record<ParamNames<Path>, string>,
          query: parseOptional(declaration.query, c.req.query()),
          body: parseOptional(declaration.body, await readBody(c, declaration.acceptsForm)),
        });
        if (result instanceof Response) return result;
        const json = toWire(result ?? {}, new URL(c.req.url).origin);
        return c.body(json, declaration.status ?? 200, { "Content-Type": "application/json" });
      },
    });
  return {
    get: declare("GET"),
    post: declare("POST"),
    put: declare("PUT"),
    patch: declare("PATCH"),
    delete: declare("DELETE"),
  };
}

/** Returns what handlers know about the caller, or throws a 401 or 403 error. */
type Authenticate<Caller> = (backend: Backend, token: string) => Caller;

/** Returns the functions that declare a service's endpoints which need no sign-in. */
export const createPublicApi = (service: Service) => createMethods(service, () => ({}), true);

/**
 * Returns the functions that declare a service's endpoints. A request is authenticated, authorized and validated, in
 * this order, before its handler runs. A handler makes its own checks before its first change.
 */
export const createApi = <Caller>(service: Service, authenticate: Authenticate<Caller>) => ({
  ...createMethods(service, authenticate, false),
  public: createPublicApi(service),
});
