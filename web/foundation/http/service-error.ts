import { ApiError, type ApiErrorDetails, getApiErrorPayload } from "./api-error";

/** The base class for services whose error body is {error: {type, message, data}}. */
export class ServiceError extends ApiError {
  override name = "ServiceError";
  readonly errorType: string;
  readonly errorData: unknown;

  constructor(message: string, details?: ApiErrorDetails, defaultType = "internal") {
    super(message, details);
    const payload = getApiErrorPayload(this.data);
    this.errorType = payload?.type ?? defaultType;
    this.errorData = payload?.data ?? {};
  }
}
