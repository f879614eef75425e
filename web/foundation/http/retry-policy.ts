import { createBackoff, sleep } from "../async/promise-utils";
import { isNetworkError } from "./api-error";
import { HttpStatus } from "./http-status";

const MAX_RETRIES = 3;
const MAX_DELAY = 30_000;

function getServerDelay(response: Response): number | undefined {
  const seconds = Number(response.headers.get("Retry-After") || Number.NaN);
  return Number.isFinite(seconds) ? Math.min(seconds * 1000, MAX_DELAY) : undefined;
}

/**
 * Repeats what only reads after a lost connection or a 503, and any request that the service has turned away: a 503 with
 * "Retry-After" says so, but another one may come from a gateway that has lost the service after it did its work.
 */
export async function requestWithRetries(
  send: () => Promise<Response>,
  isRead: boolean,
  signal?: AbortSignal | null,
): Promise<Response> {
  const backoff = createBackoff({ min: 300, max: 5000 });
  for (let retries = 0; ; retries++) {
    const isLast = retries === MAX_RETRIES;
    let delay: number | undefined;
    try {
      const response = await send();
      delay = getServerDelay(response);
      const canRepeat =
        response.status === HttpStatus.TooManyRequests ||
        (response.status === HttpStatus.ServiceUnavailable && (isRead || delay !== undefined));
      if (!canRepeat || isLast) return response;
    } catch (failure) {
      if (!isRead || !isNetworkError(failure) || isLast) throw failure;
    }
    await sleep(delay ?? backoff.duration());
    signal?.throwIfAborted();
  }
}
