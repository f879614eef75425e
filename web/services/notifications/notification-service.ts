/*
 * Wraps the browser's notifications so that callers need neither a support check nor a `try`.
 * Where they don't exist, the permission reads as denied. A notification that can't be shown is
 * reported through `onError`, and the caller still gets a handle.
 */
import { singleton } from "@/foundation/config/singleton";

/** The platform's own values. */
export const NotificationPermissionStatus = { Granted: "granted", Denied: "denied", Default: "default" } as const;

export interface DesktopNotification {
  title: string;
  body: string;
  icon?: string;
  /** The system shows one notification of each tag. */
  tag: string;
  onClick: () => void;
  onError: (error: unknown) => void;
}

export interface NotificationHandle {
  close: () => void;
}

export interface NotificationService {
  getPermission: () => NotificationPermission;
  requestPermission: () => Promise<NotificationPermission>;
  show: (notification: DesktopNotification) => NotificationHandle;
}

/**
 * `typeof` doesn't throw for a global that isn't defined, as a plain reference would.
 */
const isSupported = () => typeof Notification !== "undefined";

export const notificationService = singleton(
  (): NotificationService => ({
    getPermission: () => (isSupported() ? Notification.permission : NotificationPermissionStatus.Denied),
    requestPermission: async () =>
      isSupported() ? Notification.requestPermission() : NotificationPermissionStatus.Denied,
    // Takes out the title and the handlers; the rest goes to the constructor as its options.
    show({ title, onClick, onError, ...options }) {
      try {
        // The page plays its own sounds, as the agent has chosen them.
        const notification = new Notification(title, { ...options, silent: true });
        notification.onclick = onClick;
        // Reports failures after construction, with an event. The `catch` below passes an
        // exception, hence the `unknown` in the type.
        notification.onerror = onError;
        return { close: () => notification.close() };
      } catch (error) {
        onError(error);
        // An empty handle, so that closing works the same after a failure.
        return { close() {} };
      }
    },
  }),
);
