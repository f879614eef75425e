import { type ComponentType, lazy } from "react";
import { sleep } from "../async/promise-utils";

/** How much later than a request the browser may notice that the connection is gone. */
const NOTICE_TIME = 500;

const whenOnline = () => new Promise((resolve) => window.addEventListener("online", resolve, { once: true }));

async function loadWhenOnline<Loaded>(load: () => Promise<Loaded>, isLastTry = false): Promise<Loaded> {
  try {
    return await load();
  } catch (error) {
    const isOnline = navigator.onLine;
    if (isOnline && isLastTry) throw error;
    await (isOnline ? sleep(NOTICE_TIME) : whenOnline());
    return loadWhenOnline(load, isOnline);
  }
}

/**
 * A lazy component that stays suspended while its code can't load for lack of a connection; `lazy` would remember the
 * failure for good. For what mounts by itself: a dialog that the user has asked for should report the failure.
 */
export function lazyWhenOnline<Props extends object>(load: () => Promise<ComponentType<Props>>) {
  return lazy(async () => ({ default: await loadWhenOnline(load) }));
}
