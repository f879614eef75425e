import { ApiError, type ApiErrorDetails, getApiErrorPayload } from "@/foundation/http/api-error";

export const UserAppConfigurationApiErrorType = {
  Authentication: "authentication",
  Authorization: "authorization",
  BadRequest: "bad_request",
  Forbidden: "forbidden",
  Internal: "internal",
  NotFound: "not_found",
  RequestTimeout: "request_timeout",
  ServiceUnavailable: "service_unavailable",
  TooManyRequests: "too_many_requests",
  Validation: "validation",
} as const;

export class UserAppConfigurationApiError extends ApiError {
  override name = "UserAppConfigurationApiError";
  readonly errorType: string;
  readonly errorMessage: string;
  readonly errorData: unknown;
  readonly errorStatus: number;

  constructor(message: string, details?: ApiErrorDetails) {
    super(message, details);
    const payload = getApiErrorPayload(this.data);
    this.errorType = payload?.type ?? UserAppConfigurationApiErrorType.Internal;
    this.errorMessage = payload?.message ?? "";
    this.errorData = payload?.data ?? {};
    this.errorStatus = this.status;
  }
}
