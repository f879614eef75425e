/*
 * Matches paths against the page being navigated to, by prefix unless `exact` is set: "/inbox"
 * also matches "/inbox/chats".
 */
import { useCallback } from "react";
import { usePendingPathname } from "./use-pending-pathname";

export function useIsActivePath(): (path: string, options?: { exact?: boolean }) => boolean {
  const pathname = usePendingPathname();
  return useCallback(
    (path, { exact = false } = {}) => (exact ? pathname === path : pathname.startsWith(path)),
    [pathname],
  );
}
