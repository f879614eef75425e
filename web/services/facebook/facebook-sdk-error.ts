/*
 * Sorts Graph API errors into a small set of codes and defines the error class that carries such a
 * code. The keys of the message table are the code type, so each code has a default message by
 * construction. Classifying and constructing are separate steps: the constructor takes a finished
 * code and doesn't derive it from the Graph API error that it is given.
 */
import type { GraphApiError } from "./facebook.types";

const DEFAULT_MESSAGES = {
  SDKNotInitialized: "The Facebook SDK is not initialized",
  TokenExpired: "The Facebook access token has expired",
  SessionInvalidated: "The Facebook session has ended",
  AppNotAuthorized: "The Facebook user has not authorized the app",
  TokenInvalid: "The Facebook access token is invalid",
  RateLimitExceeded: "Facebook's rate limit has been reached",
  PermissionDenied: "A Facebook permission is missing",
  ServiceUnavailable: "Facebook is unavailable",
  GraphApiError: "The Graph API request failed",
};
export type FacebookSdkErrorCode = keyof typeof DEFAULT_MESSAGES;

const ACCESS_TOKEN_ERROR = 190;
const TOKEN_SUBCODES: Record<number, FacebookSdkErrorCode> = {
  463: "TokenExpired",
  460: "SessionInvalidated",
  458: "AppNotAuthorized",
};
const RATE_LIMIT_CODES = [4, 17, 32, 341, 613];
const PERMISSION_DENIED = 10;
const PERMISSION_RANGE = { min: 200, max: 299 };
const SERVICE_UNAVAILABLE = 2;

export function toFacebookSdkErrorCode({ code, error_subcode = 0 }: GraphApiError): FacebookSdkErrorCode {
  // Subcodes are looked up only for this code. A subcode that is missing, and so defaults to 0, or
  // that isn't in the table gives TokenInvalid.
  if (code === ACCESS_TOKEN_ERROR) return TOKEN_SUBCODES[error_subcode] ?? "TokenInvalid";
  if (RATE_LIMIT_CODES.includes(code)) return "RateLimitExceeded";
  // Both ends belong to the range, so 200 and 299 match and 300 doesn't.
  const isInRange = code >= PERMISSION_RANGE.min && code <= PERMISSION_RANGE.max;
  if (code === PERMISSION_DENIED || isInRange) return "PermissionDenied";
  return code === SERVICE_UNAVAILABLE ? "ServiceUnavailable" : "GraphApiError";
}

interface Details {
  message?: string;
  facebookError?: GraphApiError;
  originalError?: unknown;
}

export class FacebookSDKError extends Error {
  /**
   * Without this, instances would carry the inherited name "Error".
   */
  override name = "FacebookSDKError";
  /**
   * The classification to branch on; code and errorSubcode below are the Graph API's raw numbers.
   */
  readonly errorCode: FacebookSdkErrorCode;
  readonly code?: number;
  readonly errorSubcode?: number;
  readonly errorType?: string;
  readonly errorUserTitle?: string;
  readonly errorUserMsg?: string;
  readonly fbtraceId?: string;
  readonly originalError: unknown;

  constructor(errorCode: FacebookSdkErrorCode, { message, facebookError, originalError }: Details = {}) {
    super(message ?? DEFAULT_MESSAGES[errorCode]);
    this.errorCode = errorCode;
    this.originalError = originalError;
    // For a failure that didn't come from the Graph API, the remaining fields stay undefined.
    if (!facebookError) return;
    this.code = facebookError.code;
    this.errorSubcode = facebookError.error_subcode;
    this.errorType = facebookError.type;
    this.errorUserTitle = facebookError.error_user_title;
    this.errorUserMsg = facebookError.error_user_msg;
    this.fbtraceId = facebookError.fbtrace_id;
  }
}
