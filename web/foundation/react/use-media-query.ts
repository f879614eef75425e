import { once } from "es-toolkit";
import { useCallback, useMemo, useSyncExternalStore } from "react";

export function useMediaQuery(query: string): boolean {
  // Lazy, since the start page is rendered at build time; cached, since each call parses the query.
  const getList = useMemo(() => once(() => matchMedia(query)), [query]);
  const subscribe = useCallback(
    (onChange: () => void) => {
      const list = getList();
      list.addEventListener("change", onChange);
      return () => list.removeEventListener("change", onChange);
    },
    [getList],
  );
  return useSyncExternalStore(
    subscribe,
    () => getList().matches,
    () => false,
  );
}
