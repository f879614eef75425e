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
 * Retries only what is safe: reads after a network failure, and any request that the server temporarily rejected. A
 * write whose response was lost is never retried, since it may have succeeded.
 */
export async function requestWithRetries(
  send: () => Promise<Response>,
  method: string,
  signal?: AbortSignal | null,
): Promise<Response> {
  const backoff = createBackoff({ min: 300, max: 5000 });
  for (let retries = 0; ; retries++) {
    const isLast = retries === MAX_RETRIES;
    let delay: number | undefined;
    try {
      const response = await send();
      const wasTurnedAway =
        response.status === HttpStatus.TooManyRequests || response.status === HttpStatus.ServiceUnavailable;
      if (!wasTurnedAway || isLast) return response;
      delay = getServerDelay(response);
    } catch (failure) {
      if (method !== "GET" || !isNetworkError(failure) || isLast) throw failure;
    }
    await sleep(delay ?? backoff.duration());
    signal?.throwIfAborted();
  }
}
