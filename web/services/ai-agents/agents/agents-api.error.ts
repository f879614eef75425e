/*
 * Gives failed agent calls an error whose reason code is read from the response body while it is
 * constructed.
 */
import { ApiError, type ApiErrorDetails } from "@/foundation/http/api-error";
import { readReasonCode } from "../reason-code";

export class AgentsApiError extends ApiError {
  override name = "AgentsApiError";
  readonly reasonCode?: string | number;

  constructor(message: string, details?: ApiErrorDetails) {
    super(message, details);
    this.reasonCode = readReasonCode(this.data);
  }
}
