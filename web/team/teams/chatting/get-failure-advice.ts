import { ConfigurationApiError, ConfigurationApiErrorType } from "@/services/configuration/configuration-api.error";

/** The sentence after "Couldn't save": the service's explanation of a plan limit, else a request to try again. */
export function getFailureAdvice(error: unknown): string {
  const isLimit = error instanceof ConfigurationApiError && error.errorType === ConfigurationApiErrorType.LimitReached;
  return isLimit && error.errorMessage ? `${error.errorMessage.replace(/\.$/, "")}.` : "Try again.";
}
