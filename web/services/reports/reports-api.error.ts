/*
 * Gives failures of the reports service a class of their own, so that callers can recognize them
 * with `instanceof` before reading further details, as the check for duplicate schedules does.
 */
import { ServiceError } from "@/foundation/http/service-error";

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

/**
 * `errorStatus` is copied from `status` once, after the parent's constructor has run.
 */
export class ReportsApiError extends ServiceError {
  override name = "ReportsApiError";
  /** 0 when no response has arrived. */
  readonly errorStatus = this.status;
}
