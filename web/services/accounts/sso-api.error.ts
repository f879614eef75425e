/*
 * Turns a failed response of the accounts service into an error with typed fields. The constructor
 * lets the base class take the details first, then reads the body back and gives each absent field
 * a default, so callers can use the fields without checking for undefined.
 */
import { ApiError, type ApiErrorDetails, getErrorBody } from "@/foundation/http/api-error";

export const SsoApiErrorType = {
  BadRequest: "bad_request",
  InvalidRequest: "invalid_request",
  UnauthorizedClient: "unauthorized_client",
  Unauthorized: "unauthorized",
  AccessDenied: "access_denied",
  UnsupportedResponseType: "unsupported_response_type",
  InvalidScope: "invalid_scope",
  ServerError: "server_error",
  TemporarilyUnavailable: "temporarily_unavailable",
  UnsupportedGrantType: "unsupported_grant_type",
  InvalidGrant: "invalid_grant",
  InvalidClient: "invalid_client",
  Conflict: "conflict",
  ResourceNotFound: "resource_not_found",
  JoinLinkExpired: "join_link_expired",
  TrafficBlocked: "traffic_blocked",
  NotImplemented: "not_implemented",
} as const;

interface SsoErrorBody {
  error?: string;
  error_description?: string;
  sub_error?: string;
  request_id?: string;
  invalid_fields?: Record<string, unknown>;
}

/** Unlike the other services, the accounts service sends its error fields at the top of the body. */
export class SsoApiError extends ApiError {
  override name = "SsoApiError";
  /**
   * A plain string, because the code is taken from the body as it comes and may be one that
   * SsoApiErrorType doesn't list.
   */
  readonly errorType: string;
  readonly description: string;
  readonly subError: string | null;
  readonly requestId: string;
  readonly invalidFields: Record<string, unknown>;

  constructor(message: string, details?: ApiErrorDetails) {
    super(message, details);
    const body: SsoErrorBody = getErrorBody(this);
    // `||` also replaces an empty code: "" becomes "invalid_request". The `??` below replace only
    // null and undefined, so an empty sub_error stays "".
    this.errorType = body.error || SsoApiErrorType.InvalidRequest;
    this.description = body.error_description ?? "";
    this.subError = body.sub_error ?? null;
    this.requestId = body.request_id ?? "";
    this.invalidFields = body.invalid_fields ?? {};
  }
}
