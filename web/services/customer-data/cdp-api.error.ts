/*
 * Gives errors of the customer-data service a class of their own, so that they can be told from
 * other failures.
 */
import { ServiceError } from "@/foundation/http/service-error";

export const CDPApiErrorType = {
  Authorization: "authorization",
  NotFound: "not_found",
  Validation: "validation",
  Internal: "internal",
} as const;

export class CDPApiError extends ServiceError {
  override name = "CDPApiError";
}

/**
 * Either the status or the error type is enough, but a 404 of another error class doesn't count.
 */
export const isCDPNotFound = (error: unknown): boolean =>
  error instanceof CDPApiError && (error.status === 404 || error.errorType === CDPApiErrorType.NotFound);
