import { desktopBridge } from "../desktop/desktop-bridge.instance";
import { safeLink } from "./safe-link";

interface OpenOptions {
  target?: string;
  features?: string;
}

/** Opens an address outside the application, in the system's browser or a new tab. An unsafe one stays closed. */
export function openExternalUrl(
  address: string | null | undefined,
  { target = "_blank", features = "noopener,noreferrer" }: OpenOptions = {},
): Window | null {
  const url = safeLink(address);
  if (!url) return null;
  if (!desktopBridge().isEnabled()) return window.open(url, target, features);
  void desktopBridge().openBrowserWindow(url);
  return null;
}
