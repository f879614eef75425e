/*
 * Holds the notification settings in one store that hooks and plain functions share. The two
 * switches and the subscription ids are persisted, while the permission is not: it is read from
 * the notification service when the store is created, since the browser may have changed it
 * between visits.
 */
import { createPersistedStore } from "@/stores/persist-store";
import { notificationService } from "./notification-service";

interface NotificationSettings {
  /** The agent wants desktop notifications. */
  enabled: boolean;
  hidden: boolean;
  /** The last known browser permission. */
  permission: NotificationPermission;
  /** This browser's subscription to ticket notifications, by help-desk agent. */
  ticketSubscriptionIds: Record<string, string>;
  setEnabled: (enabled: boolean) => void;
  setHidden: (hidden: boolean) => void;
  setPermission: (permission: NotificationPermission) => void;
  getTicketNotificationSubscriptionId: (agentId: string) => string | undefined;
  setTicketNotificationSubscriptionId: (agentId: string, subscriptionId: string) => void;
  removeTicketNotificationSubscriptionId: (agentId: string) => void;
}

export const useNotificationSettingsStore = createPersistedStore<NotificationSettings>({
  name: "PreferencesNotifications",
  create: (set, get) => ({
    enabled: true,
    hidden: false,
    permission: notificationService().getPermission(),
    ticketSubscriptionIds: {},
    setEnabled: (enabled) => set({ enabled }),
    setHidden: (hidden) => set({ hidden }),
    setPermission: (permission) => set({ permission }),
    getTicketNotificationSubscriptionId: (agentId) => get().ticketSubscriptionIds[agentId],
    // Copies the map instead of changing it, and replaces an earlier id of the same agent.
    setTicketNotificationSubscriptionId: (agentId, subscriptionId) =>
      set(({ ticketSubscriptionIds }) => ({
        ticketSubscriptionIds: { ...ticketSubscriptionIds, [agentId]: subscriptionId },
      })),
    // Destructuring takes the agent's entry out and keeps the rest: removing "a" from { a: "1", b:
    // "2" } leaves { b: "2" }. An unknown agent changes no entry.
    removeTicketNotificationSubscriptionId: (agentId) =>
      set(({ ticketSubscriptionIds: { [agentId]: _, ...ticketSubscriptionIds } }) => ({ ticketSubscriptionIds })),
  }),
  persisted: ["enabled", "hidden", "ticketSubscriptionIds"],
});
