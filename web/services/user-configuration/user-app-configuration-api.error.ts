/*
 * Defines the error class that the clients of the user's store and of the organization's settings
 * both use, along with the names of its error types.
 */
import { ServiceError } from "@/foundation/http/service-error";

/** @public */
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

/**
 * `errorStatus` is copied from `status` once, right after the parent constructor has run, so it
 * wouldn't follow a later change of `status`.
 */
export class UserAppConfigurationApiError extends ServiceError {
  override name = "UserAppConfigurationApiError";
  /** 0 when no response has arrived. */
  readonly errorStatus = this.status;
}
