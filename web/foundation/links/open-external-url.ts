import { desktopBridge } from "../desktop/desktop-bridge.instance";
import { safeLink } from "./safe-link";

interface OpenOptions {
  target?: string;
  features?: string;
}

/** Opens an external URL in the system browser or a new tab. Unsafe URLs are ignored. */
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
