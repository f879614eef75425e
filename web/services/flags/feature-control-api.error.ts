import { ApiError, type ApiErrorDetails } from "@/foundation/http/api-error";

function readMessage(data: unknown): string {
  return typeof data === "object" && data !== null && "error" in data && typeof data.error === "string"
    ? data.error
    : "";
}

export class FeatureControlApiError extends ApiError {
  override name = "FeatureControlApiError";
  readonly errorMessage: string;

  constructor(message: string, details?: ApiErrorDetails) {
    super(message, details);
    this.errorMessage = readMessage(this.data);
  }
}
