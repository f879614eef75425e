/*
 * Turns a failed help-desk response into an error with a type and details that callers can branch
 * on.
 */
import { ApiError, type ApiErrorDetails, getApiErrorPayload } from "@/foundation/http/api-error";
import { FernholtApiErrorType } from "./fernholt-api.types";

export class FernholtApiError extends ApiError {
  override name = "FernholtApiError";
  readonly errorType: string;
  /** Extra error data, such as per-field validation errors. */
  readonly details?: unknown;

  constructor(message: string, options?: ApiErrorDetails) {
    super(message, options);
    // `data` is set by the base constructor, so this has to follow `super`. A body without the
    // expected payload, such as plain text, gives the type "internal" and no details.
    const payload = getApiErrorPayload(this.data);
    this.errorType = payload?.type ?? FernholtApiErrorType.Internal;
    this.details = payload?.details;
  }
}
