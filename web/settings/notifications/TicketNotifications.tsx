/*
 * Renders the ticket banner switch, whose state is a push subscription rather than a plain
 * setting. Turning it on registers a subscription and turning it off unregisters it, while the
 * shared banners row deals with the browser's permission first.
 */
import { useAsyncAction } from "@/design-system/toast/use-async-action";
import { desktopBridge } from "@/foundation/desktop/desktop-bridge.instance";
import { fernholtAgentQuery, ME } from "@/services/fernholt/agents/agents.get";
import {
  hasSubscription,
  registerTicketSubscription,
  sendTestTicketNotification,
  unregisterTicketSubscription,
} from "@/services/notifications/ticket-subscription";
import { useNotificationSettingsStore } from "@/services/notifications/use-notification-settings-store";
import { BannersRow, type BrowserNotifications } from "./NotificationRows";
import styles from "./Notifications.module.css";

export function TicketNotifications({ browser }: { browser: BrowserNotifications }) {
  // Suspends until the agent is loaded, so the store lookup below can rely on its ID.
  const { data: agent } = fernholtAgentQuery.useSuspenseQuery(ME);
  // The stored subscription ID is looked up per agent, and the switch is on only if
  // hasSubscription accepts it together with the agent's data.
  const subscriptionId = useNotificationSettingsStore((store) => store.getTicketNotificationSubscriptionId(agent.ID));
  const change = useAsyncAction();
  // Kept apart from the change action, so that sending a test doesn't put the switch into its
  // loading state.
  const test = useAsyncAction();
  return (
    <div className={styles.box}>
      <BannersRow
        ariaLabel="Ticket notification banners"
        browser={browser}
        isEnabled={hasSubscription(agent, subscriptionId)}
        isSaving={change.isPending}
        // They come by web push, which the desktop application doesn't have.
        unavailable={desktopBridge().isEnabled() ? "Ticket banners are only available in the browser" : undefined}
        onChange={(isOn) =>
          isOn
            ? change.run(registerTicketSubscription, {
                logMessage: "Error registering ticket subscription:",
                errorMessage: "Failed to subscribe browser for notifications",
              })
            : change.run(unregisterTicketSubscription, {
                logMessage: "Error unregistering ticket subscription:",
                errorMessage: "Failed to unsubscribe browser from notifications",
              })
        }
        onTest={() =>
          test.run(sendTestTicketNotification, {
            logMessage: "Error sending test push notification:",
            errorMessage: "Failed to send test push notification",
          })
        }
      />
    </div>
  );
}
