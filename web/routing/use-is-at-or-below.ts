import { useSyncExternalStore } from "react";
import { stripBasename } from "@/foundation/links/strip-basename";
import { isAtOrBelow } from "@/foundation/paths/is-at-or-below";
import { useRouter } from "./use-router";

/** Whether the path, or a page below it, is open. Renders its caller only when that changes. */
export function useIsAtOrBelow(path: string): boolean {
  const router = useRouter();
  return useSyncExternalStore(
    (listener) => router.subscribe(listener),
    () => isAtOrBelow(stripBasename(router.state.location.pathname), path),
  );
}
