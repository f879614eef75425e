/**
 * Probes a URL once and sorts the outcome into one of these results. An answer is judged by its
 * status, a rejected `fetch` by its cause, and the timer's abort counts as a timeout.
 */
export const ReachabilityResult = {
  REACHABLE: "reachable",
  TIMED_OUT: "timed_out",
  CLIENT_ERROR: "client_error",
  SERVER_ERROR: "server_error",
  NETWORK_ERROR: "network_error",
  CORS_ERROR: "cors_error",
  UNREACHABLE: "unreachable",
} as const;
export type ReachabilityResult = (typeof ReachabilityResult)[keyof typeof ReachabilityResult];

/**
 * Status 0 belongs to an opaque response, which hides the real one. What remains below 400, such
 * as a 304, counts as unreachable.
 */
function classify({ ok, status }: Response): ReachabilityResult {
  if (ok) return ReachabilityResult.REACHABLE;
  if (status === 0) return ReachabilityResult.CORS_ERROR;
  if (status >= 500) return ReachabilityResult.SERVER_ERROR;
  return status >= 400 ? ReachabilityResult.CLIENT_ERROR : ReachabilityResult.UNREACHABLE;
}

/** Fetches a small file, bypassing all caches. Never rejects. */
export async function checkReachability(url: string | URL, timeout: number): Promise<ReachabilityResult> {
  const controller = new AbortController();
  const timer = setTimeout(() => controller.abort(), timeout);
  try {
    return classify(await fetch(url, { cache: "no-store", signal: controller.signal }));
  } catch (failure) {
    // Must come first: an abort rejects with a `DOMException`, which would otherwise pass for
    // unreachable.
    if (controller.signal.aborted) return ReachabilityResult.TIMED_OUT;
    return failure instanceof TypeError ? ReachabilityResult.NETWORK_ERROR : ReachabilityResult.UNREACHABLE;
  } finally {
    clearTimeout(timer);
  }
}
