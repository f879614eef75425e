import { getConfig } from "../config/config.instance";
import { desktopBridge } from "../desktop/desktop-bridge.instance";
import { joinUrl } from "../http/join-url";
import { BASENAME } from "./strip-basename";

/** The scheme is `app:`, or `https:` where the host runs on a plain browser. */
const DESKTOP_BASE = new RegExp(`^\\w+://-${BASENAME}/`);

/** Adds the missing scheme to a URL typed by a user. */
export function normalizeUrl(text: string): string {
  const url = text.trim();
  return !url || /^https?:\/\//i.test(url) ? url : `https://${url}`;
}

/** The public URL of an application path, which opens in a browser even from the desktop application. */
export function toPublicAppUrl(url: string): string {
  if (!desktopBridge().isEnabled()) return url;
  return url.replace(DESKTOP_BASE, () => joinUrl(`${BASENAME}/`, getConfig().web.zideVaz));
}

/** A link to a path of the application that can be given to somebody else. */
export const toShareableLink = (path: string): string => new URL(BASENAME + path, toPublicAppUrl(location.href)).href;
