import { type ComponentType, lazy } from "react";
import { loadThroughOutage } from "../stale-build/page-server";

/**
 * A lazy component that stays suspended while its code can't load for lack of a connection; `lazy` would remember the
 * failure for good. For what mounts by itself: a dialog that the user has asked for should report the failure.
 */
export function lazyWhenOnline<Props extends object>(load: () => Promise<ComponentType<Props>>) {
  return lazy(async () => ({ default: await loadThroughOutage(load) }));
}
