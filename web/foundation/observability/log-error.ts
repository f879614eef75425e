import { errorMonitoring, type FailureDetails } from "./observability.instance";

/**
 * Logs a failure to the console and reports it to error monitoring. Conditions that the code expects and handles (being
 * offline, a blocked tracker, an unreadable stored value) are no failures: they go to `console.warn` or `console.info`.
 *
 * With an `error`, the message stays in the console. Without one it is what monitoring gets, so keep customers' data
 * out of it.
 */
export function logError(message: string, error?: unknown, details?: FailureDetails): void {
  // biome-ignore lint/nursery/noJsRestrictedProperties: the one place that writes errors to the console.
  console.error(message, ...(error === undefined ? [] : [error]));
  errorMonitoring.captureException(error ?? new Error(message), details);
}
