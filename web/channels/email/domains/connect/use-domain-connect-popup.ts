import { useEffect, useEffectEvent, useState } from "react";
import { openPopup as openEmptyPopup } from "@/foundation/links/open-popup";

const CLOSED_CHECK_INTERVAL = 300;

/**
 * Opens the DNS provider's page in a popup. The provider sends no message, so its closing is the only sign that the
 * user is done. The URL must have passed `safeLink`.
 */
export function useDomainConnectPopup(url: string, onClose: () => void) {
  const [popup, setPopup] = useState<{ window: Window } | null>(null);
  const [isPopupBlocked, setIsPopupBlocked] = useState(false);
  const notifyClosed = useEffectEvent(onClose);

  useEffect(() => {
    if (!popup) return;
    const timer = setInterval(() => {
      if (!popup.window.closed) return;
      clearInterval(timer);
      setPopup(null);
      notifyClosed();
    }, CLOSED_CHECK_INTERVAL);
    return () => clearInterval(timer);
  }, [popup]);

  function openPopup(): void {
    if (popup && !popup.window.closed) {
      popup.window.focus();
      return;
    }
    const opened = openEmptyPopup("domainConnectPopup", "width=600,height=600,scrollbars=yes,resizable=yes");
    if (opened) opened.location.href = url;
    setIsPopupBlocked(!opened);
    setPopup(opened && { window: opened });
  }

  return { isPopupOpen: popup !== null, isPopupBlocked, openPopup };
}
