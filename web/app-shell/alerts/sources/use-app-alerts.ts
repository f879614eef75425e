/*
 * Builds the alerts that invite the user to turn on notifications, get the mobile app or download
 * the desktop app. Each hook returns its alert in every case and puts the decision into isVisible.
 * Closing goes to a different place for each: the hidden flag of useNotifications, a count with a
 * session flag for mobile, and a single stored flag for desktop.
 */
import { desktopBridge } from "@/foundation/desktop/desktop-bridge.instance";
import { getCurrentPath } from "@/foundation/links/strip-basename";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { useRouter } from "@/routing/use-router";
import { track } from "@/services/analytics/analytics.instance";
import { getDesktopAppDownloadLink } from "@/services/desktop-app/download-links";
import { isActiveDesktopAppUser } from "@/services/desktop-app/is-active-desktop-app-user";
import { fernholtAgentQuery, ME } from "@/services/fernholt/agents/agents.get";
import { NotificationPermissionStatus } from "@/services/notifications/notification-service";
import { hasSubscription } from "@/services/notifications/ticket-subscription";
import { useNotificationSettingsStore } from "@/services/notifications/use-notification-settings-store";
import { useNotifications } from "@/services/notifications/use-notifications";
import { Permission } from "@/services/permissions/permissions";
import { storeQuery } from "@/services/user-configuration/store.get";
import { getMobileAppAction } from "../../mobile-app/mobile-app-action";
import { FIRST_ALERT } from "../first-alert";
import type { GlobalAlert } from "../global-alert";
import { reportAlertAction } from "../report-alert-action";
import type { AlertInput } from "../use-global-alerts";
import { useDesktopAppAlertStore } from "./desktop-app-alert-store";
import { isNotificationsAlertDue } from "./is-notifications-alert-due";
import { MOBILE_APP_ALERT_DISMISS_LIMIT, useMobileAppAlertStore } from "./mobile-app-alert-store";

/**
 * The name that analytics gets, which differs from the alert's id.
 */
const NOTIFICATIONS_ALERT = "enable-notifications-alert";

/**
 * Starts from FIRST_ALERT and overrides only what depends on the user, so the id and the text stay
 * those of the first screen.
 */
export function useNotificationsAlert({ can }: AlertInput): GlobalAlert {
  const { enabled, permission, hidden, setHidden, isLoading } = useNotifications();
  const hasMessaging = can(Permission.MessagingModuleAccess);
  const hasTicketing = can(Permission.TicketingModuleAccess);
  // Without ticketing the agent isn't fetched. With it, the subscription stays undefined until the
  // agent is there, and a user who has granted permission sees no alert in the meantime.
  const { data: agent } = fernholtAgentQuery.useQuery(ME, { enabled: hasTicketing });
  // Subscriptions are stored by agent id, so there is nothing to look up before the agent has
  // loaded.
  const subscriptionId = useNotificationSettingsStore(({ ticketSubscriptionIds }) =>
    agent ? ticketSubscriptionIds[agent.ID] : undefined,
  );
  const router = useRouter();

  return {
    ...FIRST_ALERT,
    isVisible: isNotificationsAlertDue({
      isHidden: hidden,
      isPermissionGranted: permission === NotificationPermissionStatus.Granted,
      isEnabled: enabled,
      hasMessaging,
      hasTicketing,
      isSubscribedToTickets: agent && hasSubscription(agent, subscriptionId),
    }),
    primaryCta: {
      ...FIRST_ALERT.primaryCta,
      page: SettingsPaths.NOTIFICATIONS,
      loading: isLoading,
      // The click doesn't ask for permission itself; it only leads to the settings.
      onClick() {
        reportAlertAction(NOTIFICATIONS_ALERT, "turn-on-notifications");
        void router.navigate(SettingsPaths.NOTIFICATIONS);
      },
    },
    closeButton: {
      onClick() {
        reportAlertAction(NOTIFICATIONS_ALERT, "closed");
        setHidden(true);
      },
    },
  };
}

/**
 * Closing counts once for each page load. With two dismissals stored, the next one makes three,
 * and later loads fail the check against the limit. Opening the app modal doesn't count as a
 * dismissal.
 */
export function useMobileAppAlert({ channels, onOpenMobileAppModal }: AlertInput): GlobalAlert {
  const { dismissCount, isDismissedInSession, dismiss } = useMobileAppAlertStore();
  const isChannelActive = channels.statuses.some(({ isActive }) => isActive);
  return {
    id: "mobile-app",
    kind: "info",
    content: "Answer customers wherever you are.",
    isVisible:
      !channels.isLoading && isChannelActive && !isDismissedInSession && dismissCount < MOBILE_APP_ALERT_DISMISS_LIMIT,
    primaryCta: {
      label: "Get the mobile app",
      // The action is built on the click, so the reported path is the one the user is on at that
      // moment.
      onClick: () =>
        getMobileAppAction({
          onOpenMobileAppModal,
          placement: "alert_get_mobile_app_button",
          path: getCurrentPath(),
        }).handleClick(),
    },
    closeButton: { onClick: dismiss },
  };
}

/**
 * Shows only when there is a download link and the page runs outside the desktop app. While the
 * store loads the alert stays hidden, so it doesn't flash up for somebody who already uses the
 * desktop app.
 */
export function useDesktopAppAlert(): GlobalAlert {
  const { isDismissed, dismiss } = useDesktopAppAlertStore();
  const { data: store } = storeQuery.useQuery();
  const download = getDesktopAppDownloadLink();
  return {
    id: "desktop-app",
    kind: "info",
    content: "Get the desktop app, and never lose your inbox among browser tabs.",
    isVisible:
      download !== null &&
      !desktopBridge().isEnabled() &&
      !isDismissed &&
      store !== undefined &&
      !isActiveDesktopAppUser(store),
    primaryCta: {
      label: "Download Ruxo for desktop",
      onClick() {
        // Narrows the type for the lines below; without a download the alert isn't visible anyway.
        if (!download) return;
        track().appDownloadClicked({
          app_platform: download.platform,
          placement: "top_bar",
          path: getCurrentPath(),
        });
        window.location.assign(download.link);
        // Taking the download closes the alert for good too, just as the close button does.
        dismiss();
      },
    },
    closeButton: { onClick: dismiss },
  };
}
