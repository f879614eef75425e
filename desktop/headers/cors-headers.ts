/*
 * Makes the services accept the page's requests, and the browser accept their responses, although
 * the page is loaded from its own scheme. One hook replaces the origin on the way out, and the
 * other replaces the access headers on the way back. Both act only on traffic that the page itself
 * started. They are installed once on the default session, and only if an origin is configured.
 */
import { type OnBeforeSendHeadersListenerDetails, type OnHeadersReceivedListenerDetails, session } from "electron";
import type { HostConfig } from "../launch/host-config";
import { WEB_APP_ORIGIN } from "../window/page-urls";

type Requester = Pick<OnBeforeSendHeadersListenerDetails, "initiatorOrigin">;
type ResponseBody = Requester & Pick<OnHeadersReceivedListenerDetails, "responseHeaders">;

/**
 * Other resource types, such as images and scripts, don't pass through the hooks and keep their
 * headers.
 */
const FILTER = {
  urls: ["<all_urls>"],
  types: ["xhr", "webSocket", "mainFrame", "subFrame"],
} satisfies Electron.WebRequestFilter;

const ALLOWED_ORIGIN = "access-control-allow-origin";
const DEFAULTS = {
  "access-control-allow-methods": "HEAD,GET,POST,PUT,DELETE,OPTIONS,PATCH",
  "access-control-allow-headers": "*",
  "access-control-allow-credentials": "true",
};

/** Requests from other frames or windows keep their own origin. */
const isFromPage = ({ initiatorOrigin }: Requester): boolean => initiatorOrigin === WEB_APP_ORIGIN;

/** The services know the page by the web application's origin, not by the scheme that it comes from here. */
export function rewriteRequestHeaders(
  details: Requester & Pick<OnBeforeSendHeadersListenerDetails, "requestHeaders">,
  webAppCorsOrigin: string,
): Record<string, string> {
  if (!isFromPage(details)) return details.requestHeaders;
  // Header names ignore case, so any spelling of the old origin is removed before the new one is
  // added. Otherwise origin and Origin could stand side by side as separate keys.
  const others = Object.entries(details.requestHeaders).filter(([name]) => name.toLowerCase() !== "origin");
  return { ...Object.fromEntries(others), Origin: webAppCorsOrigin };
}

/** The headers that let the page read a response. */
export function rewriteResponseHeaders({
  initiatorOrigin,
  responseHeaders = {},
}: ResponseBody): Record<string, string[]> {
  if (!isFromPage({ initiatorOrigin })) return responseHeaders;
  // Lower-case names let the assignments below replace what the service sent, such as
  // Access-Control-Allow-Origin, instead of adding a second header.
  const headers = Object.fromEntries(
    Object.entries(responseHeaders).map(([name, values]) => [name.toLowerCase(), values]),
  );
  // Names the exact origin because browsers reject a wildcard here for requests with credentials.
  headers[ALLOWED_ORIGIN] = [WEB_APP_ORIGIN];
  for (const [name, value] of Object.entries(DEFAULTS)) headers[name] = [value];
  return headers;
}

let isOn = false;

export function initializeCorsHeaders({ webAppCorsOrigin }: Pick<HostConfig, "webAppCorsOrigin">): void {
  // Returns before the flag is set, so a later call with an origin can still install the hooks.
  if (!webAppCorsOrigin) {
    console.warn("CORS origin not set - intercepting CORS headers is switched off");
    return;
  }
  // The first configured origin stays in force; a later call with another one changes nothing.
  if (isOn) {
    console.warn("CORS headers already initialized");
    return;
  }
  console.info("CORS headers intercepting switched on");
  const { webRequest } = session.defaultSession;
  webRequest.onBeforeSendHeaders(FILTER, (details, send) =>
    send({ requestHeaders: rewriteRequestHeaders(details, webAppCorsOrigin) }),
  );
  webRequest.onHeadersReceived(FILTER, (details, receive) =>
    receive({ responseHeaders: rewriteResponseHeaders(details) }),
  );
  isOn = true;
}
