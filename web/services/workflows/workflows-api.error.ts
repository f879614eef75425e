/*
 * An API error that also exposes the `type` of the response body, or an empty string if that isn't
 * text.
 */
import { ApiError, type ApiErrorDetails, getErrorBody } from "@/foundation/http/api-error";

export class WorkflowsApiError extends ApiError {
  override name = "WorkflowsApiError";
  readonly errorType: string;

  constructor(message: string, options?: ApiErrorDetails) {
    super(message, options);
    const body = getErrorBody(this);
    this.errorType = "type" in body && typeof body.type === "string" ? body.type : "";
  }
}
