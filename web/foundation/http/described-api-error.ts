import { ApiError, type ApiErrorDetails, getErrorBody } from "./api-error";

interface DescribedErrorBody {
  error?: string;
  message?: string;
  metadata?: Record<string, unknown>;
  statusCode?: number;
}

/** The base error of the services that describe a failure as `{ error, message, metadata, statusCode }`. */
export class DescribedApiError extends ApiError {
  readonly error: string;
  readonly apiMessage: string;
  readonly metadata: Record<string, unknown>;
  readonly statusCode: number;

  constructor(message: string, details?: ApiErrorDetails) {
    super(message, details);
    const body: DescribedErrorBody = getErrorBody(this);
    this.error = body.error ?? "internal";
    this.apiMessage = body.message ?? "";
    this.metadata = body.metadata ?? {};
    this.statusCode = body.statusCode ?? 0;
  }
}
