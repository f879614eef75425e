import type { ContentfulStatusCode } from "hono/utils/http-status";

/** A request that a service refuses. Each service writes it into an error body of its own form. */
export class ServiceError extends Error {
  override name = "ServiceError";
  readonly type: string;
  readonly status: ContentfulStatusCode;
  readonly data: Record<string, unknown>;

  constructor(
    type: string,
    message: string,
    { status = 400, data = {} }: { status?: ContentfulStatusCode; data?: Record<string, unknown> } = {},
  ) {
    super(message);
    this.type = type;
    this.status = status;
    this.data = data;
  }
}
export const invalid = (message: string) => new ServiceError("validation", message, { status: 422 });
export const forbidden = (message: string) => new ServiceError("authorization", message, { status: 403 });
export const conflict = (message: string) => new ServiceError("conflict", message, { status: 409 });
export const notFound = (what: string) => new ServiceError("not_found", `${what} not found`, { status: 404 });

/** Returns the result of a lookup, or throws a 404 error. */
export function found<Value>(value: Value | undefined, what: string): Value {
  if (value === undefined) throw notFound(what);
  return value;
}

/** Turns any exception into an error that may be sent; unexpected ones are logged. */
export function toServiceError(error: unknown): ServiceError {
  if (error instanceof ServiceError) return error;
  console.error(error);
  return new ServiceError("internal", "The sandbox failed; its console says why", { status: 500 });
}
