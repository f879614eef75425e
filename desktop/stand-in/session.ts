/*
 * Answers the requests that Chromium pauses, using the handlers and listeners registered through
 * `session`. These are kept in module variables and read when a request passes. A request for the
 * application's own address gets its whole response from a scheme handler. Any other goes on to
 * the network and comes by twice, before it is sent and when its response headers arrive, so that
 * a listener can change the headers at each stage.
 */
import type { OnBeforeSendHeadersListenerDetails, WebRequestFilter } from "electron";
import { toChromium, toElectron } from "./urls";

type ResourceType = OnBeforeSendHeadersListenerDetails["resourceType"];
type SendCommand = (method: string, params: object) => Promise<unknown>;
type Header = { name: string; value: string };

/** A request or response that Chromium has paused for interception. */
export interface PausedRequest {
  requestId: string;
  request: { url: string; method: string; headers: Record<string, string> };
  frameId: string;
  resourceType: string;
  redirectedRequestId?: string;
  /**
   * Absent before the request is sent; `passRequest` tells the two stages apart by it.
   */
  responseStatusCode?: number;
  responseHeaders?: Header[];
}

interface RequestDetails {
  url: string;
  method: string;
  resourceType: ResourceType;
  initiatorOrigin: string;
}

type BeforeSendHeaders = (
  details: RequestDetails & { requestHeaders: Record<string, string> },
  callback: (response: { requestHeaders?: Record<string, string> }) => void,
) => void;
type HeadersReceived = (
  details: RequestDetails & { responseHeaders: Record<string, string[]> },
  callback: (response: { responseHeaders?: Record<string, string[]> }) => void,
) => void;
type CheckPermission = (page: null, permission: string, origin: string) => boolean;

/**
 * Documents are missing because their type depends on the frame, which `passRequest` knows. Other
 * types not listed become "other".
 */
const RESOURCE_TYPES: Record<string, ResourceType> = {
  XHR: "xhr",
  Fetch: "xhr",
  EventSource: "xhr",
  Script: "script",
  Stylesheet: "stylesheet",
  Image: "image",
  Font: "font",
  Media: "media",
  Ping: "ping",
};
/** The permissions that Chromium prompts for, under the names it shares with Electron. */
const PERMISSIONS = ["notifications", "clipboard-read", "local-network-access", "loopback-network", "local-network"];

const schemes = new Map<string, (request: Request) => Response | Promise<Response>>();
/**
 * There is one place for each kind of listener, so registering another replaces the former.
 */
let beforeSendHeaders: { filter: WebRequestFilter; listener: BeforeSendHeaders } | null = null;
let headersReceived: { filter: WebRequestFilter; listener: HeadersReceived } | null = null;
/**
 * Until the host sets a check, every permission in the list above is granted.
 */
let checkPermission: CheckPermission = () => true;

export const session = {
  defaultSession: {
    protocol: {
      // The colon is added because `URL.protocol` includes it: "app" is stored as "app:", which is
      // what `fulfill` looks up.
      handle: (scheme: string, handler: (request: Request) => Response | Promise<Response>) =>
        void schemes.set(`${scheme}:`, handler),
    },
    webRequest: {
      onBeforeSendHeaders(filter: WebRequestFilter, listener: BeforeSendHeaders) {
        beforeSendHeaders = { filter, listener };
      },
      onHeadersReceived(filter: WebRequestFilter, listener: HeadersReceived) {
        headersReceived = { filter, listener };
      },
    },
    setPermissionRequestHandler() {},
    setPermissionCheckHandler(check: CheckPermission) {
      checkPermission = check;
    },
    clearedCaches: 0,
    async clearCache() {
      session.defaultSession.clearedCaches += 1;
    },
  },
};

/**
 * The check is consulted at each call, so it must be set before a page opens to have an effect on
 * that page.
 */
export const getPermissions = (origin: string): string[] =>
  PERMISSIONS.filter((permission) => checkPermission(null, permission, origin));

const toList = (headers: Record<string, string | string[]>): Header[] =>
  Object.entries(headers).flatMap(([name, values]) =>
    [values].flat().map((value) => ({ name, value: toChromium(value) })),
  );

async function fulfill(paused: PausedRequest, send: SendCommand): Promise<void> {
  const url = toElectron(paused.request.url);
  const handler = schemes.get(new URL(url).protocol);
  const response = handler ? await handler(new Request(url)) : new Response(null, { status: 404 });
  // The protocol carries the body as base64 text, so the whole response is read into memory first.
  await send("Fetch.fulfillRequest", {
    requestId: paused.requestId,
    responseCode: response.status,
    responseHeaders: [...response.headers].map(([name, value]) => ({ name, value })),
    body: Buffer.from(await response.arrayBuffer()).toString("base64"),
  });
}

/** Routes a request to the application's files, or to the network through the host's listeners. */
export async function passRequest(
  paused: PausedRequest,
  { isMainFrame, initiatorOrigin }: { isMainFrame: boolean; initiatorOrigin: string },
  send: SendCommand,
): Promise<void> {
  const { requestId, request, responseStatusCode, responseHeaders = [] } = paused;
  // `toElectron` changes only addresses of the application, so a difference identifies them. They
  // are answered without the network, and the header listeners don't hear of them.
  if (toElectron(request.url) !== request.url) return fulfill(paused, send);

  const document = isMainFrame ? "mainFrame" : "subFrame";
  const resourceType = paused.resourceType === "Document" ? document : (RESOURCE_TYPES[paused.resourceType] ?? "other");
  const details = { url: request.url, method: request.method, resourceType, initiatorOrigin };
  // A filter that names no types concerns every type.
  const concerns = (filter: WebRequestFilter) => filter.types?.includes(resourceType as never) ?? true;

  if (responseStatusCode === undefined) {
    // Makes Chromium pause this request again at its response; without it, the second half of this
    // method would not run.
    const command = { requestId, interceptResponse: true };
    if (!beforeSendHeaders || !concerns(beforeSendHeaders.filter))
      return void (await send("Fetch.continueRequest", command));
    // The request stays paused until the listener calls back. If it gives no headers, `headers` is
    // undefined and Chromium keeps its own.
    beforeSendHeaders.listener({ ...details, requestHeaders: request.headers }, ({ requestHeaders }) => {
      void send("Fetch.continueRequest", { ...command, headers: requestHeaders && toList(requestHeaders) });
    });
    return;
  }
  if (!headersReceived || !concerns(headersReceived.filter))
    return void (await send("Fetch.continueResponse", { requestId }));
  const received: Record<string, string[]> = {};
  // Collects repeated names: two "set-cookie" entries become one list of two values, where plain
  // assignment would keep only the last.
  for (const { name, value } of responseHeaders) received[name] = [...(received[name] ?? []), value];
  // A listener that returns no headers leaves the received ones in place.
  headersReceived.listener({ ...details, responseHeaders: received }, ({ responseHeaders: headers = received }) => {
    void send("Fetch.continueResponse", {
      requestId,
      responseCode: responseStatusCode,
      responseHeaders: toList(headers),
    });
  });
}
