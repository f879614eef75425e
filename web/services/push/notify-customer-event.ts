/*
 * Decides whether a customer counts as new or returning, and lets that one value choose the
 * preference, the sound and the title. A disabled preference ends the call; after it, sound and
 * desktop notification have separate switches, so either can happen without the other. All calls
 * share one notification slot.
 */
import { pathSegment } from "@/foundation/http/join-url";
import { AppPaths } from "@/foundation/paths/location-paths";
import type { Customer } from "../agent-chat/customer.types";
import { extractCustomerName } from "../agent-chat/customers/customer-name";
import { isReturning } from "../agent-chat/customers/customer-state";
import { trackIndirectTrafficVisit } from "../analytics/track-indirect-traffic-visit";
import { areSoundsEnabled, isAgentNotificationEnabled } from "../notifications/agent-notifications";
import {
  areDesktopNotificationsOn,
  createNotificationSlot,
  NotificationTag,
} from "../notifications/desktop-notifications";
import { SoundNotification } from "../notifications/sound-notification";
import { soundPlayer } from "../notifications/sound-player.instance";

const slot = createNotificationSlot(NotificationTag.CustomerEvent);

/**
 * Has a title for both values that `event` can take. A third kind of event needs its own entry
 * here.
 */
const TITLES = {
  [SoundNotification.NewVisitor]: "New visitor",
  [SoundNotification.ReturningVisitor]: "Returning visitor",
};

/** Plays a sound and shows a notification when a visitor arrives on the website. */
export async function notifyCustomerEvent(customer: Customer): Promise<void> {
  // The preference and its sound share their name.
  const event = isReturning(customer) ? SoundNotification.ReturningVisitor : SoundNotification.NewVisitor;
  // Comes before the sound, since this preference governs both outputs.
  if (!(await isAgentNotificationEnabled(event))) return;
  if (await areSoundsEnabled()) soundPlayer().emit(event);

  if (!areDesktopNotificationsOn()) return;
  const path = `${AppPaths.customers.trafficAll}/${pathSegment(customer.id)}`;
  slot.show({
    title: TITLES[event],
    body: extractCustomerName(customer),
    path,
    // Reports the same path that the notification carries, so the two can't drift apart.
    onClick: () => trackIndirectTrafficVisit(path, "notification"),
  });
}
