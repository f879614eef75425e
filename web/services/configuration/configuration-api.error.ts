import { ApiError, type ApiErrorDetails, getApiErrorPayload } from "@/foundation/http/api-error";

export const ConfigurationApiErrorType = {
  Authentication: "authentication",
  Authorization: "authorization",
  AlreadyExists: "already_exists",
  GroupNotFound: "group_not_found",
  Internal: "internal",
  LimitReached: "limit_reached",
  MisdirectedRequest: "misdirected_request",
  NotFound: "not_found",
  TooManyRequests: "too_many_requests",
  TransferOwnership: "transfer_ownership",
  UnsupportedVersion: "unsupported_version",
  Validation: "validation",
} as const;

export class ConfigurationApiError extends ApiError {
  override name = "ConfigurationApiError";
  readonly errorType: string;
  readonly errorMessage: string;
  readonly errorData: unknown;

  constructor(message: string, details?: ApiErrorDetails) {
    super(message, details);
    const payload = getApiErrorPayload(this.data);
    this.errorType = payload?.type ?? ConfigurationApiErrorType.Internal;
    this.errorMessage = payload?.message ?? "";
    this.errorData = payload?.data ?? {};
  }
}
