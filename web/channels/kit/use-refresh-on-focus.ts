import { useEffect } from "react";
import { useLatest } from "@/foundation/react/use-latest";

/** A channel is changed in its provider's pages, in another window, and no push reports that. */
export function useRefreshOnFocus(refresh: () => unknown): void {
  const latest = useLatest(refresh);
  useEffect(() => {
    const onFocus = () => void latest.current();
    window.addEventListener("focus", onFocus);
    return () => window.removeEventListener("focus", onFocus);
  }, [latest]);
}
