/*
 * Gives failed Mirrowe calls an error with flat, always defined fields. The constructor lets
 * `ApiError` take in the response, then copies the body's fields, with a fallback for each one
 * that is absent.
 */
import { ApiError, type ApiErrorDetails, getErrorBody } from "@/foundation/http/api-error";
import { HttpStatus } from "@/foundation/http/http-status";

export const MirroweApiErrorStatus = {
  BadRequest: "badRequest",
  Unauthorized: "unauthorized",
  Forbidden: "forbidden",
  NotFound: "notFound",
  Conflict: "conflict",
  UnprocessableEntity: "unprocessableEntity",
  ServerError: "serverError",
} as const;

interface ErrorBody {
  status?: { type?: string; code?: number; details?: string; path?: string };
  timestamp?: string;
}

export class MirroweApiError extends ApiError {
  override name = "MirroweApiError";
  readonly statusType: string;
  readonly statusCode: number;
  readonly timestamp: string;
  readonly details: string;
  readonly path: string;

  constructor(message: string, options?: ApiErrorDetails) {
    super(message, options);
    // Reads the body from the error itself, so it has to follow `super`.
    const { status, timestamp }: ErrorBody = getErrorBody(this);
    this.statusType = status?.type ?? MirroweApiErrorStatus.ServerError;
    this.statusCode = status?.code ?? HttpStatus.Empty;
    // The body's timestamp counts only together with a status; otherwise the current time is used.
    this.timestamp = (status && timestamp) ?? new Date().toISOString();
    this.details = status?.details ?? "";
    this.path = status?.path ?? "";
  }
}
