import { createBackoff, sleep } from "../async/promise-utils";
import { AppEvent, eventBus } from "../events/event-bus";
import { checkReachability, ReachabilityResult } from "../http/reachability";
import { BASENAME } from "../links/strip-basename";

const PROBE_PATH = `${BASENAME}/healthcheck.txt`;
export const PROBE_TIMEOUT = 5000;

const whenOnline = () => new Promise((resolve) => window.addEventListener("online", resolve, { once: true }));

/** Whether the server of the page responds. The browser counts as online also while it restarts, or without the VPN. */
export const isPageServed = async (): Promise<boolean> =>
  navigator.onLine && (await checkReachability(PROBE_PATH, PROBE_TIMEOUT)) === ReachabilityResult.REACHABLE;

/** Resolves once the server of the page responds. */
export async function whenPageServed(): Promise<void> {
  const backoff = createBackoff();
  while (!(await isPageServed())) await (navigator.onLine ? sleep(backoff.duration()) : whenOnline());
}

/**
 * Loads a part of the page's code. In an outage it tells the user, and tries again once the server responds. Any other
 * failure is thrown if it repeats itself: the first may have been the end of an outage.
 */
export async function loadThroughOutage<Loaded>(load: () => Promise<Loaded>, isLastTry = false): Promise<Loaded> {
  try {
    return await load();
  } catch (error) {
    const isServed = await isPageServed();
    if (isServed && isLastTry) throw error;
    if (!isServed) {
      eventBus().emit(AppEvent.CONNECTIVITY.CONNECTION_ERROR, { error });
      await whenPageServed();
    }
    return loadThroughOutage(load, isServed);
  }
}

/** Reloads the page as soon as its server responds: until then the browser would show an error page in its place. */
export async function reloadPage(): Promise<void> {
  await whenPageServed();
  location.reload();
}
