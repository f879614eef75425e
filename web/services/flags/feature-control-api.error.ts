import { ApiError, type ApiErrorDetails, getErrorBody } from "@/foundation/http/api-error";

export class FeatureControlApiError extends ApiError {
  override name = "FeatureControlApiError";
  readonly errorMessage: string;

  constructor(message: string, details?: ApiErrorDetails) {
    super(message, details);
    const { error }: { error?: unknown } = getErrorBody(this);
    this.errorMessage = typeof error === "string" ? error : "";
  }
}
