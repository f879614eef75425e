/*
 * Learns of an update in two ways, from an event and from a status request on mount, and both lead
 * to the same function, which also reports the button as shown.
 */
import { useEffect, useState } from "react";
import { desktopBridge } from "@/foundation/desktop/desktop-bridge.instance";
import { AppEvent, eventBus } from "@/foundation/events/event-bus";

/** Whether the desktop application has downloaded an update. Stays false in a browser. */
export function useUpdateReady(): boolean {
  const [isReady, setIsReady] = useState(false);
  useEffect(() => {
    const bridge = desktopBridge();
    if (!bridge.isEnabled()) return;
    let isMounted = true;

    function show(): void {
      setIsReady(true);
      void bridge.reportUpdateButtonShown();
    }

    // Subscribing before asking leaves no gap in which an announcement could be missed.
    const unsubscribe = eventBus().on(AppEvent.DESKTOP.UPDATE_READY_TO_INSTALL, show);
    // The request can't be cancelled, so the flag stops a late answer from reporting a button that
    // is gone.
    void bridge.getUpdateStatus().then((status) => {
      if (isMounted && status?.updateDownloaded) show();
    });
    return () => {
      isMounted = false;
      unsubscribe();
    };
  }, []);
  return isReady;
}
