import { useEffect, useEffectEvent } from "react";

/** For what is changed in another window, such as a provider's page, and no push reports. */
export function useRefreshOnFocus(refresh: () => unknown): void {
  const refreshNow = useEffectEvent(refresh);
  useEffect(() => {
    const onFocus = () => void refreshNow();
    window.addEventListener("focus", onFocus);
    return () => window.removeEventListener("focus", onFocus);
  }, []);
}
