import { useEffect, useRef } from "react";
import { removeToast, showToast, type ToastId } from "@/design-system/toast/toasts";
import { ConnectionStatus } from "@/services/realtime/connectivity-monitor";

/** Waits until the offline toast is gone, so that the two aren't confused. */
const BACK_ONLINE_DELAY = 400;

/** Shows a toast while the connection is down, and another when it is back. */
export function useConnectivityToasts(enabled: boolean, status: ConnectionStatus): void {
  const offlineToast = useRef<ToastId | null>(null);

  useEffect(() => {
    const hide = () => {
      if (offlineToast.current) removeToast(offlineToast.current);
      offlineToast.current = null;
    };
    if (!enabled) return hide();
    if (status === ConnectionStatus.Offline) {
      offlineToast.current ??= showToast({
        kind: "warning",
        content: "You're offline. Check your internet connection.",
        persistent: true,
        loading: true,
        removable: false,
      });
      return;
    }
    if (!offlineToast.current) return;
    hide();
    const timer = setTimeout(() => showToast({ kind: "success", content: "You're back online!" }), BACK_ONLINE_DELAY);
    return () => clearTimeout(timer);
  }, [enabled, status]);

  useEffect(
    () => () => {
      if (offlineToast.current) removeToast(offlineToast.current);
    },
    [],
  );
}
