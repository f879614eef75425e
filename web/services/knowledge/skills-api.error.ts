/*
 * Gives errors of the skills service a reason code, taken from the response data as the error is
 * created.
 */
import { ApiError, type ApiErrorDetails } from "@/foundation/http/api-error";
import { readReasonCode } from "../ai-agents/reason-code";

export class SkillsApiError extends ApiError {
  override name = "SkillsApiError";
  readonly reasonCode?: string | number;

  constructor(message: string, details?: ApiErrorDetails) {
    super(message, details);
    // Has to follow `super`, which sets up the `data` that is read here.
    this.reasonCode = readReasonCode(this.data);
  }
}
