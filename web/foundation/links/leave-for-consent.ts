import { desktopBridge } from "../desktop/desktop-bridge.instance";
import { openExternalUrl } from "./open-external-url";
import { safeLink } from "./safe-link";

/** Goes to another service's consent page: in this tab, or from the desktop application in the system browser. */
export function leaveForConsent(address: string): void {
  const url = safeLink(address);
  if (!url) throw new Error("The consent page's URL is not a web address");
  if (desktopBridge().isEnabled()) openExternalUrl(url);
  else location.assign(url);
}
