import { openPopup } from "@/foundation/links/open-popup";
import { safeLink } from "@/foundation/links/safe-link";

interface CenteredPopupOptions {
  url: string;
  windowName: string;
  width?: number;
  height?: number;
  /** Called once, after the window has been closed. */
  onClose?: () => void;
}

const POLL_INTERVAL = 500;

const center = (available: number | undefined, size: number): number => (available ? (available - size) / 2 : 0);

/** Opens a URL in a window in the middle of the screen. Returns null for an unsafe URL and when popups are blocked. */
export function openCenteredPopup({
  url,
  windowName,
  width = 500,
  height = 700,
  onClose,
}: CenteredPopupOptions): Window | null {
  const link = safeLink(url);
  if (!link) return null;
  const position = `top=${center(screen.height, height)},left=${center(screen.width, width)}`;
  const popup = openPopup(windowName, `height=${height},width=${width},${position},scrollbars=true,resizable`);
  if (!popup) return null;
  popup.location.href = link;
  if (onClose) {
    const timer = setInterval(() => {
      if (!popup.closed) return;
      clearInterval(timer);
      onClose();
    }, POLL_INTERVAL);
  }
  return popup;
}
