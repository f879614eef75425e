/*
 * Turns an unknown error into one of the display types by asking in a fixed order: API status,
 * router response, network failure. Whatever matches none of them becomes `GenericError`.
 */
import { isRouteErrorResponse } from "react-router";
import { ErrorType } from "@/design-system/error-box/error-content";
import { isApiError, isNetworkError } from "@/foundation/http/api-error";
import { HttpStatus } from "@/foundation/http/http-status";

const TYPE_BY_STATUS: Record<number, ErrorType> = {
  [HttpStatus.NotFound]: ErrorType.NotFound,
  [HttpStatus.Forbidden]: ErrorType.Forbidden,
  [HttpStatus.InternalServerError]: ErrorType.ServerError,
};

/** Classifies an error for display to the user. */
export function getErrorType(error: unknown): ErrorType {
  // An API error with an unlisted status, say 409, gives undefined here and goes on to the checks
  // below.
  const type = isApiError(error) ? TYPE_BY_STATUS[error.status] : undefined;
  if (type) return type;
  if (isRouteErrorResponse(error)) {
    // The table isn't used for router responses, so a 403 from the router ends as `GenericError`.
    return error.status === HttpStatus.NotFound ? ErrorType.NotFound : ErrorType.GenericError;
  }
  return isNetworkError(error) ? ErrorType.NetworkError : ErrorType.GenericError;
}
