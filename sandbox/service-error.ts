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
export const notFound = (what: string) => new ServiceError("not_found", `${what} not found`, { status: 404 });
