import { useEffect } from "react";
import { useLatest } from "./use-latest";

/** For what is changed in another window, such as a provider's page, and no push reports. */
export function useRefreshOnFocus(refresh: () => unknown): void {
  const latest = useLatest(refresh);
  useEffect(() => {
    const onFocus = () => void latest.current();
    window.addEventListener("focus", onFocus);
    return () => window.removeEventListener("focus", onFocus);
  }, [latest]);
}
