import type { ComponentType } from "react";
import { loadThroughOutage } from "../stale-build/page-server";
import { lazyWithRetry } from "./lazy-with-retry";

/**
 * A lazy component that stays suspended while its code can't load for lack of a connection. For what mounts by itself: a
 * dialog that the user has asked for reports the failure (`lazyWithRetry`).
 */
export function lazyWhenOnline<Props extends object>(load: () => Promise<ComponentType<Props>>) {
  return lazyWithRetry(() => loadThroughOutage(load));
}
