/*
 * Gives failures of the SMS API a typed error with the category and data from the response body,
 * and defaults where the body has none.
 */
import { ApiError, type ApiErrorDetails, getErrorBody } from "@/foundation/http/api-error";

export const SmsApiErrorType = {
  Authentication: "authentication",
  BadRequest: "bad_request",
  Conflict: "conflict",
  Internal: "internal",
  NotFound: "not_found",
  ServiceUnavailable: "service_unavailable",
  TooManyRequests: "too_many_requests",
  Validation: "validation",
} as const;
export type SmsApiErrorType = (typeof SmsApiErrorType)[keyof typeof SmsApiErrorType];

export class SmsApiError extends ApiError {
  override name = "SmsApiError";
  readonly errorType: SmsApiErrorType;
  readonly errorData: Record<string, unknown>;

  constructor(message: string, details?: ApiErrorDetails) {
    super(message, details);
    // Reads the body from the error itself, so `super` has to store the details first.
    const body: { type?: SmsApiErrorType; data?: Record<string, unknown> } = getErrorBody(this);
    // An error raised locally with just a message counts as `internal`.
    this.errorType = body.type ?? SmsApiErrorType.Internal;
    this.errorData = body.data ?? {};
  }
}
