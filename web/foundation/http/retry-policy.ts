import { createBackoff, sleep } from "../async/promise-utils";
import { isNetworkError } from "./api-error";
import { GATEWAY_FAILURES, HttpStatus } from "./http-status";

const MAX_RETRIES = 3;
const MAX_DELAY = 30_000;

function getServerDelay(response: Response): number | undefined {
  const seconds = Number(response.headers.get("Retry-After") || Number.NaN);
  return Number.isFinite(seconds) ? Math.min(seconds * 1000, MAX_DELAY) : undefined;
}

/**
 * Repeats any request that the service has turned away: a 429 or "Retry-After" says so. After a lost connection or a
 * gateway's failure the work may be done, so then only what does no harm twice is repeated.
 */
export async function requestWithRetries(
  send: () => Promise<Response>,
  isRepeatable: boolean,
  signal?: AbortSignal | null,
): Promise<Response> {
  const backoff = createBackoff({ min: 300, max: 5000 });
  for (let retries = 0; ; retries++) {
    const isLast = retries === MAX_RETRIES;
    let delay: number | undefined;
    try {
      const response = await send();
      const { status } = response;
      delay = getServerDelay(response);
      const isTurnedAway =
        status === HttpStatus.TooManyRequests || (status === HttpStatus.ServiceUnavailable && delay !== undefined);
      // A gateway reports a timeout after a minute or so, and nobody waits for four of them.
      const isWaitOver = status === HttpStatus.GatewayTimeout && retries > 0;
      const canRepeat = isTurnedAway || (isRepeatable && GATEWAY_FAILURES.includes(status) && !isWaitOver);
      if (!canRepeat || isLast) return response;
    } catch (failure) {
      if (!isRepeatable || !isNetworkError(failure) || isLast) throw failure;
    }
    await sleep(delay ?? backoff.duration());
    signal?.throwIfAborted();
  }
}
