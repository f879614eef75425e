/*
 * Names the error types of the configuration service and gives its failures a class of their own,
 * which callers can test for with `instanceof`.
 */
import { ServiceError } from "@/foundation/http/service-error";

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

export class ConfigurationApiError extends ServiceError {
  /**
   * An error doesn't take its name from its class, so without this it would show the inherited
   * one.
   */
  override name = "ConfigurationApiError";
}
