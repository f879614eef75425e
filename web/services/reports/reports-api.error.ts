import { ApiError, type ApiErrorDetails, getApiErrorPayload } from "@/foundation/http/api-error";

export const ReportsApiErrorType = {
  Authentication: "authentication",
  Authorization: "authorization",
  EntityTooLarge: "entity_too_large",
  Internal: "internal",
  Forbidden: "forbidden",
  LicenseNotFound: "license_not_found",
  LimitReached: "limit_reached",
  MisdirectedRequest: "misdirected_request",
  MissingAccess: "missing_access",
  NotFound: "not_found",
  RequestTimeout: "request_timeout",
  ServiceUnavailable: "service_unavailable",
  TooManyRequests: "too_many_requests",
  UnsupportedVersion: "unsupported_version",
  Validation: "validation",
  WrongProductVersion: "wrong_product_version",
} as const;

export class ReportsApiError extends ApiError {
  override name = "ReportsApiError";
  readonly errorType: string;
  readonly errorMessage: string;
  readonly errorData: unknown;
  /** 0 when no answer has arrived. */
  readonly errorStatus: number;

  constructor(message: string, details?: ApiErrorDetails) {
    super(message, details);
    const payload = getApiErrorPayload(this.data);
    this.errorType = payload?.type ?? ReportsApiErrorType.Internal;
    this.errorMessage = payload?.message ?? "";
    this.errorData = payload?.data ?? {};
    this.errorStatus = this.status;
  }
}
