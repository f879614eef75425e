import { isApiError } from "../http/api-error";
import { createBackoff, sleep } from "./promise-utils";

/** Client errors that can go away by themselves: an expired token, a timeout, a rate limit. */
const PASSING_STATUSES = [401, 408, 429];

/** Whether repeating the request would get the same response, such as 403 or 404. */
export const isRefusal = (error: unknown): boolean =>
  isApiError(error) && error.status >= 400 && error.status < 500 && !PASSING_STATUSES.includes(error.status);

/**
 * Repeats background work with back-off until it succeeds, the service refuses it for good (such as with 403 or 404),
 * or the signal aborts. Resolves with whether it succeeded; never rejects.
 */
export async function retryUntilDone(task: () => Promise<unknown>, signal?: AbortSignal): Promise<boolean> {
  const backoff = createBackoff({ max: 30_000 });
  while (!signal?.aborted) {
    try {
      await task();
      return true;
    } catch (error) {
      console.warn("A background request has failed.", error);
      if (isRefusal(error)) break;
      await sleep(backoff.duration());
    }
  }
  return false;
}
