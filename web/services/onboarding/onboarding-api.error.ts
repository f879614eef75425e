/*
 * Turns a failed onboarding response into an error that callers can tell apart by errorType. The
 * constructor hands the details to the base class first, then reads the response body back from
 * the instance.
 */
import { ApiError, type ApiErrorDetails, getErrorBody } from "@/foundation/http/api-error";

export const OnboardingApiErrorType = {
  InvalidAccessToken: "Invalid access token",
  RateLimitExceeded: "Rate limit exceeded",
  InvalidStepNames: "invalid step names",
  Internal: "Internal server error",
} as const;

interface OnboardingErrorBody {
  error?: string;
  invalidSteps?: unknown;
}

export class OnboardingApiError extends ApiError {
  override name = "OnboardingApiError";
  readonly errorType: string;
  readonly invalidSteps: unknown;

  constructor(message: string, details?: ApiErrorDetails) {
    super(message, details);
    const body: OnboardingErrorBody = getErrorBody(this);
    // A body without an error field counts as an internal error.
    this.errorType = body.error ?? OnboardingApiErrorType.Internal;
    this.invalidSteps = body.invalidSteps;
  }
}
