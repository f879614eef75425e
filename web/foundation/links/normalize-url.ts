import { getConfig } from "../config/config.instance";
import { desktopBridge } from "../desktop/desktop-bridge.instance";
import { joinUrl } from "../http/join-url";
import { BASENAME } from "./strip-basename";

const DESKTOP_BASE = `app://-${BASENAME}/`;

/** What somebody typed as an address, with the scheme that they left out. */
export function normalizeUrl(text: string): string {
  const address = text.trim();
  return !address || /^https?:\/\//i.test(address) ? address : `https://${address}`;
}

/** An address of this application that opens outside it, also when the page runs in the desktop application. */
export function toPublicAppUrl(address: string): string {
  if (!desktopBridge().isEnabled()) return address;
  return address.replace(DESKTOP_BASE, () => joinUrl(`${BASENAME}/`, getConfig().web.zideVaz));
}
