import { createBackoff, sleep } from "../async/promise-utils";
import { isNetworkError } from "./api-error";
import { GATEWAY_FAILURES, HttpStatus, leavesOpen } from "./http-status";

/**
 * What a request does. A `change` gives something a state, so that a second one changes nothing. An `action` does harm
 * twice: it creates, sends or buys something.
 */
export type RequestKind = "read" | "change" | "action";

const MAX_RETRIES = 3;
const MAX_DELAY = 30_000;
/** A change that is repeated later than this could undo what a colleague has saved since. */
const MAX_CHANGE_TIME = 10_000;

function getServerDelay(response: Response | undefined): number | undefined {
  const seconds = Number(response?.headers.get("Retry-After") || Number.NaN);
  return Number.isFinite(seconds) ? Math.min(seconds * 1000, MAX_DELAY) : undefined;
}

/** How often a request may be sent again after a response with this status, or after none. */
function getRetries(kind: RequestKind, status: number, duration: number): number {
  if (kind === "change") return leavesOpen(status) && duration < MAX_CHANGE_TIME ? 1 : 0;
  if (kind === "action" || (status !== HttpStatus.Empty && !GATEWAY_FAILURES.includes(status))) return 0;
  // A gateway reports a timeout after a minute or so, and nobody waits for four of them.
  return status === HttpStatus.GatewayTimeout ? 1 : MAX_RETRIES;
}

/**
 * Repeats any request that the service has turned away: a 429 or "Retry-After" says so. After any other failure the work
 * may be done, so then it depends on the kind. That failure is also the result if the repetition is turned away.
 */
export async function requestWithRetries(
  send: () => Promise<Response>,
  kind: RequestKind,
  signal?: AbortSignal | null,
): Promise<Response> {
  const backoff = createBackoff({ min: 300, max: 5000 });
  let outcome: { response?: Response; failure?: unknown } | undefined;
  for (let retriesLeft = MAX_RETRIES; ; retriesLeft--) {
    const sentAt = Date.now();
    let response: Response | undefined;
    let failure: unknown;
    try {
      response = await send();
    } catch (error) {
      if (!isNetworkError(error)) throw error;
      failure = error;
    }
    const status = response?.status ?? HttpStatus.Empty;
    const delay = getServerDelay(response);
    const isTurnedAway =
      status === HttpStatus.TooManyRequests || (status === HttpStatus.ServiceUnavailable && delay !== undefined);
    if (!isTurnedAway) retriesLeft = Math.min(retriesLeft, getRetries(kind, status, Date.now() - sentAt));
    if (!isTurnedAway || !outcome) outcome = { response, failure };
    if (retriesLeft === 0) {
      if (outcome.response) return outcome.response;
      throw outcome.failure;
    }
    await sleep(delay ?? backoff.duration());
    signal?.throwIfAborted();
  }
}
