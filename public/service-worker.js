// Shows web pushes as system notifications. It caches nothing and takes no part in requests.
// It is served as written, because its URL sets its scope and must stay the same across releases.

if (typeof ServiceWorkerGlobalScope === "undefined" || !(self instanceof ServiceWorkerGlobalScope)) {
  const error = new Error("Not running in a service worker context");
  throw Object.assign(error, { name: "WebPushError", type: "not-in-service-worker-context" });
}

/** The page names its configured origins in the script's URL. A push may not open any other site. */
const TICKET_ORIGINS = [self.location.origin, ...new URL(self.location.href).searchParams.getAll("origin")];

const isObject = (value) => typeof value === "object" && value !== null;

function readPayload(data) {
  try {
    return data?.json();
  } catch {
    return undefined;
  }
}

function resolveTicketUrl(text) {
  try {
    const url = new URL(text, self.registration.scope);
    return TICKET_ORIGINS.includes(url.origin) ? url.href : undefined;
  } catch {
    return undefined;
  }
}

self.addEventListener("install", (event) => {
  console.info("[Service Worker][Root] install", event);
  event.waitUntil(self.skipWaiting());
});

self.addEventListener("activate", (event) => {
  console.info("[Service Worker][Root] activate", event);
  event.waitUntil(self.clients.claim());
});

self.addEventListener("push", (event) => {
  const payload = readPayload(event.data);
  const isValid = isObject(payload) && "title" in payload && "metadata" in payload && typeof payload.options === "object";
  if (isValid) event.waitUntil(self.registration.showNotification(payload.title, { ...payload.options, data: payload.metadata }));
  else console.warn("Invalid notification data", payload);
});

// A ticket's notification opens the ticket.
self.addEventListener("notificationclick", (event) => {
  const { data } = event.notification;
  const isTicket = typeof data?.ticketURL === "string";
  if (isTicket) event.notification.close();
  const url = isTicket && resolveTicketUrl(data.ticketURL);
  if (url) event.waitUntil(self.clients.openWindow(url));
  else console.warn("Invalid notification data", data);
});

// A notification that a page has shown is reported to all pages, which know their own by its id.
self.addEventListener("notificationclick", (event) => {
  console.info("[Service Worker][Root] notificationclick", event);
  const notificationId = event.notification.data?.__notificationId;
  if (!notificationId) return;
  event.notification.close();
  event.waitUntil(
    self.clients.matchAll({ type: "window" }).then((windows) => {
      for (const client of windows) client.postMessage({ type: "notification-click", notificationId });
    }),
  );
});
