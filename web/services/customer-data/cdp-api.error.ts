import { ApiError, type ApiErrorDetails, getApiErrorPayload } from "@/foundation/http/api-error";

export const CDPApiErrorType = {
  Authorization: "authorization",
  NotFound: "not_found",
  Validation: "validation",
  Internal: "internal",
} as const;

export class CDPApiError extends ApiError {
  override name = "CDPApiError";
  readonly errorType: string;
  readonly errorMessage: string;
  readonly errorData: unknown;

  constructor(message: string, details?: ApiErrorDetails) {
    super(message, details);
    const payload = getApiErrorPayload(this.data);
    this.errorType = payload?.type ?? CDPApiErrorType.Internal;
    this.errorMessage = payload?.message ?? "";
    this.errorData = payload?.data ?? {};
  }
}
