/*
 * Shows desktop notifications and handles clicks on them. Callers ask `areDesktopNotificationsOn`
 * first, since a slot doesn't check this itself. A slot remembers the notification it has shown
 * and closes it before the next; a click brings the agent to the path given with it.
 */
import { endSilence } from "@/design-system/focus/typing";
import { getConfig } from "@/foundation/config/config.instance";
import { desktopBridge } from "@/foundation/desktop/desktop-bridge.instance";
import { AppEvent, eventBus } from "@/foundation/events/event-bus";
import { FROM_OUTSIDE } from "@/foundation/links/from-outside";
import { logError } from "@/foundation/observability/log-error";
import { focusMessageBox } from "@/stores/message-boxes";
import { type NotificationHandle, NotificationPermissionStatus, notificationService } from "./notification-service";
import { useNotificationSettingsStore } from "./use-notification-settings-store";

const ICON_PATH = "notification-icon.png";

export const NotificationTag = { ChatEvent: "ChatEvent", CustomerEvent: "CustomerEvent" } as const;

/** Reading the permission is a cross-process call, too slow to repeat for every message. */
const PERMISSION_LIFETIME = 1000;
/**
 * Expired from the start, so the first check reads the real permission.
 */
let permission = { isGranted: false, expiresAt: 0 };

function isPermitted(): boolean {
  // A permission read at 5000 ms is used until 6000 ms, so a change can go unnoticed for up to a
  // second.
  if (performance.now() >= permission.expiresAt) {
    const isGranted = notificationService().getPermission() === NotificationPermissionStatus.Granted;
    permission = { isGranted, expiresAt: performance.now() + PERMISSION_LIFETIME };
  }
  return permission.isGranted;
}

/**
 * The setting comes first; while it is off, the permission isn't read at all.
 */
export const areDesktopNotificationsOn = (): boolean =>
  useNotificationSettingsStore.getState().enabled && isPermitted();

export interface NotificationContent {
  title: string;
  body: string;
}

interface SlotNotification extends NotificationContent {
  /** Where a click leads. */
  path: string;
  onClick?: () => void;
}

/** Creates a slot for one kind of notification: each new one replaces the previous one. */
export function createNotificationSlot(tag: string) {
  let shown: NotificationHandle | undefined;

  // Does nothing when the slot is empty, so it can be called at any time.
  function close(): void {
    shown?.close();
    shown = undefined;
  }

  return {
    close,
    show({ title, body, path, onClick }: SlotNotification): void {
      close();
      // The click handler refers to this constant. That works because a click can only arrive
      // after `show` has returned.
      const handle = notificationService().show({
        title,
        body,
        tag,
        // The desktop application puts its own icon there.
        icon: globalThis.hostBridge ? undefined : getConfig().cdn.path + ICON_PATH,
        onClick() {
          handle.close();
          onClick?.();
          endSilence();
          // Compares only the end, as the application may live under a base path: "/app/chats/1"
          // ends with "chats/1". It has to precede the navigation, which could change the
          // location.
          if (location.pathname.endsWith(path)) focusMessageBox();
          // Emitted even when the path is already open.
          eventBus().emit(AppEvent.NAVIGATION.NAVIGATE, { path, state: FROM_OUTSIDE });
          window.focus();
          void desktopBridge().showWindow();
        },
        onError: (error) => logError("A notification couldn't be shown", error),
      });
      shown = handle;
    },
  };
}
