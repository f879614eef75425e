/*
 * Tests the service worker's script as plain text, without a browser. Each test runs it in a new
 * context with a fake global scope, sends events to the listeners it has registered and checks the
 * calls that reach the fakes.
 */
import { readFileSync } from "node:fs";
import { runInNewContext } from "node:vm";
import { expect, test, vi } from "vitest";

/**
 * The path is relative to the working directory, so the tests have to be started from the folder
 * that contains `public`.
 */
const SCRIPT = readFileSync("public/service-worker.js", "utf8");

function startWorker() {
  const listeners: [string, (event: unknown) => void][] = [];
  const page = { postMessage: vi.fn() };
  class ServiceWorkerGlobalScope {
    /**
     * The `origin` parameter names the second site whose links the click test expects to open.
     */
    location = new URL("https://app.example/app/service-worker.js?origin=https://desk.example");
    registration = { scope: "https://app.example/app/", showNotification: vi.fn() };
    clients = { openWindow: vi.fn(), matchAll: async () => [page] };
    addEventListener = (type: string, listener: (event: unknown) => void) => listeners.push([type, listener]);
  }
  const self = new ServiceWorkerGlobalScope();
  // A new context has the language's built-ins but neither `URL` nor `console`, so they are handed
  // in. This console is silent.
  runInNewContext(SCRIPT, { self, ServiceWorkerGlobalScope, URL, console: { info() {}, warn() {} } });
  async function dispatch(type: string, event: object) {
    // Collects what listeners pass to `waitUntil`. Awaiting it lets a test check the result once
    // the asynchronous work is done.
    const held: unknown[] = [];
    for (const [name, listener] of listeners)
      if (name === type) listener({ ...event, waitUntil: (work: unknown) => held.push(work) });
    await Promise.all(held);
  }
  return { self, page, dispatch };
}

test("refuses to run outside a service worker", () => {
  expect(() => runInNewContext(SCRIPT, { self: {} })).toThrow("Not running in a service worker context");
});

// The metadata becomes the notification's data and replaces any in the options: `data: 1` turns
// into `{ id: 2 }`. Options of null are accepted; a string or no options at all shows nothing.
test.each([
  ['{"title":"A","options":{"body":"B","data":1},"metadata":{"id":2}}', [["A", { body: "B", data: { id: 2 } }]]],
  ['{"title":"A","options":null,"metadata":{}}', [["A", { data: {} }]]],
  ['{"title":"A","options":"B","metadata":{}}', []],
  ['{"title":"A","metadata":{}}', []],
  ["not JSON", []],
])("handles the push %s", async (text, shown) => {
  const { self, dispatch } = startWorker();
  // Parses only when the worker asks, so "not JSON" throws inside its listener.
  await dispatch("push", { data: { json: () => JSON.parse(text) } });
  expect(self.registration.showNotification.mock.calls).toEqual(shown);
});

// The relative path is resolved against the scope. The third address has a familiar path but
// another host, and the last isn't even text; neither opens a window.
test.each([
  ["inbox/tickets", [["https://app.example/app/inbox/tickets"]]],
  ["https://desk.example/tickets/1", [["https://desk.example/tickets/1"]]],
  ["//elsewhere.example/app/", []],
  [7, []],
])("a click on a notification for %s opens only our own pages", async (ticketURL, opened) => {
  const { self, dispatch } = startWorker();
  await dispatch("notificationclick", { notification: { data: { ticketURL }, close() {} } });
  expect(self.clients.openWindow.mock.calls).toEqual(opened);
});

// A notification with `__notificationId` was shown by a page, so the click is passed on as a
// message to the pages.
test("a click on a page's notification closes it and notifies the pages", async () => {
  const { page, dispatch } = startWorker();
  const close = vi.fn();
  await dispatch("notificationclick", { notification: { data: { __notificationId: "n-1" }, close } });
  expect(page.postMessage).toHaveBeenCalledWith({ type: "notification-click", notificationId: "n-1" });
  expect(close).toHaveBeenCalled();
});
