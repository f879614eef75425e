/*
 * Gives failures of the feature control service their own error class and name.
 */
import { ApiError } from "@/foundation/http/api-error";

export class FeatureControlApiError extends ApiError {
  override name = "FeatureControlApiError";
}
