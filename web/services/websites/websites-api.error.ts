import { ApiError, type ApiErrorDetails, getErrorBody } from "@/foundation/http/api-error";

export const WebsitesApiErrorType = {
  Internal: "internal",
  Validation: "validation",
  StoreAlreadyConnected: "store_already_connected",
} as const;

interface WebsitesErrorBody {
  error?: string;
  message?: string;
  metadata?: Record<string, unknown>;
  statusCode?: number;
}

export class WebsitesApiError extends ApiError {
  override name = "WebsitesApiError";
  readonly error: string;
  readonly apiMessage: string;
  readonly metadata: Record<string, unknown>;
  readonly statusCode: number;

  constructor(message: string, details?: ApiErrorDetails) {
    super(message, details);
    const body: WebsitesErrorBody = getErrorBody(this);
    this.error = body.error ?? WebsitesApiErrorType.Internal;
    this.apiMessage = body.message ?? "";
    this.metadata = body.metadata ?? {};
    this.statusCode = body.statusCode ?? 0;
  }
}
