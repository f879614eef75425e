/*
 * Runs the web push functions against a fake browser with just the parts that they touch, then
 * checks the settings store's map of subscription ids. The fake keeps one sender key as its whole
 * state, so subscribing and unsubscribing can be followed through that key.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { getServiceWorkerRegistration, registerServiceWorker } from "./service-worker";
import { useNotificationSettingsStore } from "./use-notification-settings-store";
import { subscribeToWebPush, unsubscribeFromWebPush } from "./web-push";

const OPTIONS = { applicationServerKey: "new key", userVisibleOnly: true };

/** A fake browser that keeps an earlier sender's key until that subscription ends. */
function createBrowser(earlierKey?: string) {
  let key: unknown = earlierKey;
  const unsubscribe = async () => {
    key = undefined;
  };
  // A subscription exists exactly while there is a key, and each call returns a new object with
  // the key of that moment.
  const getSubscription = async () => (key ? { key, unsubscribe } : null);
  const pushManager = {
    getSubscription,
    async subscribe({ applicationServerKey }: typeof OPTIONS) {
      // This mirrors the browser's rule: the same key may subscribe again, but a different one has
      // to wait until the earlier subscription has ended.
      if (key && key !== applicationServerKey) throw new DOMException("Another key", "InvalidStateError");
      key = applicationServerKey;
      return getSubscription();
    },
  };
  // There is no active worker here, so subscribeToWebPush goes on to await
  // navigator.serviceWorker.ready. The stub lacks that property, and awaiting undefined lets it
  // continue at once.
  const registration = Object.assign(new EventTarget(), { pushManager, scope: "/app/", installing: null });
  const register = vi.fn(async (_: string) => registration);
  vi.stubGlobal("navigator", { serviceWorker: { register, getRegistration: async () => registration } });
  return { register, registration, pushManager };
}

beforeEach(() => vi.stubGlobal("Notification", { permission: "granted" }));

// With no earlier key the first attempt succeeds. With "old key" it throws, the old subscription
// is ended, and the second attempt stores "new key".
test.each([undefined, "old key"])("a browser with the key %s subscribes to the new one", async (earlierKey) => {
  const { register, pushManager } = createBrowser(earlierKey);
  expect(await subscribeToWebPush("/app/service-worker.js", OPTIONS)).toMatchObject({ key: "new key" });
  expect(register).toHaveBeenCalledWith("/app/service-worker.js", undefined);
  await unsubscribeFromWebPush();
  expect(await pushManager.getSubscription()).toBeNull();
});

test("each kind of failure has its own error", async () => {
  const refusal = new DOMException("No push service", "AbortError");
  const { register, pushManager } = createBrowser();
  // No earlier subscription exists to blame, so the refusal itself must come out as originalError.
  pushManager.subscribe = vi.fn().mockRejectedValue(refusal);
  const subscribe = () => subscribeToWebPush("/app/service-worker.js", OPTIONS);
  await expect(subscribe()).rejects.toMatchObject({ type: "subscription-failed", originalError: refusal });

  // From here on the registration fails too, and it comes before the subscribing, so its error is
  // the one seen.
  register.mockRejectedValue(refusal);
  await expect(subscribe()).rejects.toMatchObject({ type: "service-worker-not-registered" });
  await expect(registerServiceWorker("/x.js")).rejects.toMatchObject({
    type: "registration-failed",
    originalError: refusal,
  });
  vi.stubGlobal("navigator", {});
  await expect(getServiceWorkerRegistration()).rejects.toMatchObject({ type: "not-supported" });
  // The permission is checked before anything else, so this error wins although the navigator now
  // has no service worker at all.
  vi.stubGlobal("Notification", { permission: "default" });
  await expect(subscribe()).rejects.toMatchObject({ type: "notification-permission-not-granted" });
});

test("a new version of the worker is announced", async () => {
  const { registration } = createBrowser();
  vi.spyOn(console, "log").mockImplementation(() => {});
  const onUpdate = vi.fn();
  await registerServiceWorker("/x.js", {}, { onUpdate });
  registration.dispatchEvent(new Event("updatefound"));
  expect(onUpdate).toHaveBeenCalledTimes(1);
});

test("the browser remembers each agent's subscription by itself", () => {
  const store = useNotificationSettingsStore.getState();
  store.setTicketNotificationSubscriptionId("nora", "s1");
  store.setTicketNotificationSubscriptionId("tom", "s2");
  store.removeTicketNotificationSubscriptionId("nora");
  // Removing one agent's entry must leave the other's in place.
  expect(["nora", "tom"].map(store.getTicketNotificationSubscriptionId)).toEqual([undefined, "s2"]);
});
