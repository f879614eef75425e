import { createPersistedStore } from "@/stores/persist-store";
import { NotificationPermissionStatus } from "./notification-service";

interface NotificationSettings {
  /** The agent wants desktop notifications. */
  enabled: boolean;
  hidden: boolean;
  /** What the platform last said. */
  permission: NotificationPermission;
  setEnabled: (enabled: boolean) => void;
  setHidden: (hidden: boolean) => void;
  setPermission: (permission: NotificationPermission) => void;
}

export const useNotificationSettingsStore = createPersistedStore<NotificationSettings>({
  name: "PreferencesNotifications",
  create: (set) => ({
    enabled: true,
    hidden: false,
    permission: NotificationPermissionStatus.Default,
    setEnabled: (enabled) => set({ enabled }),
    setHidden: (hidden) => set({ hidden }),
    setPermission: (permission) => set({ permission }),
  }),
  persisted: ["enabled", "hidden"],
});
