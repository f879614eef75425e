/*
 * Copies the fields of a failed response's body onto the error, so that callers needn't probe
 * untyped data.
 */
import { ApiError, type ApiErrorDetails } from "@/foundation/http/api-error";
import { HttpStatus } from "@/foundation/http/http-status";

interface ErrorBody {
  error?: string;
  status?: number;
  statusCode?: number;
  innerError?: unknown;
}

/**
 * Text, null or a missing body counts as an empty object, so the constructors fall back to their
 * defaults.
 */
const readBody = (data: unknown): ErrorBody => (typeof data === "object" && data !== null ? data : {});

/** An error from the public AI agent endpoints. */
export class PublicAiAgentsApiError extends ApiError {
  override name = "PublicAiAgentsApiError";
  readonly error: string;
  readonly errorStatus: number;
  readonly statusCode: number;
  readonly innerError?: unknown;

  constructor(message: string, details?: ApiErrorDetails) {
    super(message, details);
    const body = readBody(this.data);
    this.error = body.error ?? "";
    this.errorStatus = body.status ?? HttpStatus.Empty;
    this.statusCode = body.statusCode ?? 0;
    this.innerError = body.innerError;
  }
}

/** An error from the other AI endpoints. */
export class AiAgentsApiError extends PublicAiAgentsApiError {
  override name = "AiAgentsApiError";
  override readonly innerError: unknown;

  constructor(message: string, details?: ApiErrorDetails) {
    super(message, details);
    // Has to follow super: with standard class fields, the redeclared field starts out undefined
    // again. A missing inner error becomes null here, not undefined.
    this.innerError = readBody(this.data).innerError ?? null;
  }
}
