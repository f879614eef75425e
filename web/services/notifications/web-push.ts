/*
 * Subscribes the browser to web push and ends that subscription, turning failures into a
 * WebPushError whose type names the step that failed. Subscribing goes in a fixed order: the
 * permission is checked, the worker is registered and awaited until active, and only then is the
 * push manager asked. The original error travels along as the cause where there is one.
 */
import { getServiceWorkerRegistration, registerServiceWorker, StepError } from "./service-worker";

export const WebPushErrorType = {
  ServiceWorkerNotRegistered: "service-worker-not-registered",
  SubscriptionError: "subscription-error",
  SubscriptionFailed: "subscription-failed",
  UnsubscribeFailed: "unsubscribe-failed",
  NotInServiceWorkerContext: "not-in-service-worker-context",
  NotificationPermissionNotGranted: "notification-permission-not-granted",
} as const;
export type WebPushErrorType = (typeof WebPushErrorType)[keyof typeof WebPushErrorType];

export class WebPushError extends StepError<WebPushErrorType> {
  override name = "WebPushError";
}

async function subscribe(
  { pushManager }: ServiceWorkerRegistration,
  options: PushSubscriptionOptionsInit,
): Promise<PushSubscription> {
  try {
    return await pushManager.subscribe(options);
  } catch (error) {
    // The browser refuses a new sender key while a subscription with the old one exists.
    const earlier = await pushManager.getSubscription();
    // Without an earlier subscription the key cannot be the reason, so the first error goes up
    // unchanged.
    if (!earlier) throw error;
    // The earlier sender can no longer reach this browser after this. If the second attempt fails
    // as well, the browser is left with no subscription.
    await earlier.unsubscribe();
    return pushManager.subscribe(options);
  }
}

/** Subscribes the service worker to pushes signed with the key, which arrive even while the page is closed. */
export async function subscribeToWebPush(
  workerUrl: string,
  options: PushSubscriptionOptionsInit,
): Promise<PushSubscription> {
  // The optional chaining covers browsers without the Notification API, which end up here as not
  // allowed. No prompt is shown, so the permission must have been requested before.
  if (globalThis.Notification?.permission !== "granted") {
    const { NotificationPermissionNotGranted } = WebPushErrorType;
    throw new WebPushError("Notifications are not allowed", NotificationPermissionNotGranted);
  }
  let registration: ServiceWorkerRegistration;
  try {
    registration = await registerServiceWorker(workerUrl);
    // Only an active worker can subscribe, and a new one takes a moment.
    if (!registration.active) await navigator.serviceWorker.ready;
  } catch (error) {
    const { ServiceWorkerNotRegistered } = WebPushErrorType;
    throw new WebPushError("The service worker could not be registered", ServiceWorkerNotRegistered, error);
  }
  try {
    return await subscribe(registration, options);
  } catch (error) {
    throw new WebPushError("Failed to subscribe to push messages", WebPushErrorType.SubscriptionFailed, error);
  }
}

export async function unsubscribeFromWebPush(): Promise<void> {
  try {
    const registration = await getServiceWorkerRegistration();
    // Without a registration or a subscription there is nothing to end, and the function finishes
    // without an error.
    const subscription = await registration?.pushManager.getSubscription();
    await subscription?.unsubscribe();
  } catch (error) {
    throw new WebPushError("Failed to unsubscribe from push messages", WebPushErrorType.UnsubscribeFailed, error);
  }
}
