/*
 * Recognises addresses of the web application, both in the host's own scheme and on its public
 * domain, and reduces them to one form of path.
 */
import { PUBLIC_DOMAIN } from "../../web/foundation/config/deployment";
import { WEB_APP_BASE } from "./page-urls";

type UrlScope = { isInternal: true; path: string } | { isInternal: false; path?: undefined };

/**
 * The closing slash is required, so "/application" does not match.
 */
const PUBLIC_BASE = /^\/app\//i;

function isPublicHost(host: string): boolean {
  // The leading dot admits real subdomains but not a longer name that merely ends in the same
  // letters.
  return host === PUBLIC_DOMAIN || host.endsWith(`.${PUBLIC_DOMAIN}`);
}

/** Whether a URL belongs to the web application, and to which of its paths. */
export function detectUrlScope(address: string): UrlScope {
  let url: URL;
  try {
    url = new URL(address);
  } catch (error) {
    console.error("Error parsing URL in detectUrlScope:", error, address);
    return { isInternal: false };
  }
  if (url.href.startsWith(WEB_APP_BASE)) return { isInternal: true, path: `/${url.href.slice(WEB_APP_BASE.length)}` };
  const isWeb = url.protocol === "https:" || url.protocol === "http:";
  if (isWeb && isPublicHost(url.hostname) && PUBLIC_BASE.test(url.pathname)) {
    return { isInternal: true, path: url.pathname.replace(PUBLIC_BASE, "/") + url.search + url.hash };
  }
  return { isInternal: false };
}
