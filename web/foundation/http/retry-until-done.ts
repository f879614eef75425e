import { createBackoff, sleep } from "../async/promise-utils";
import { isFinal } from "./api-error";

/**
 * Repeats background work with back-off until it succeeds, the service refuses it for good, or the signal aborts.
 * Resolves with whether it succeeded; never rejects.
 */
export async function retryUntilDone(task: () => Promise<unknown>, signal?: AbortSignal): Promise<boolean> {
  const backoff = createBackoff({ max: 30_000 });
  while (!signal?.aborted) {
    try {
      await task();
      return true;
    } catch (error) {
      console.warn("A background request has failed.", error);
      if (isFinal(error)) break;
      await sleep(backoff.duration());
    }
  }
  return false;
}
