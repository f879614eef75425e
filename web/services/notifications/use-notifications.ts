/*
 * Gives components the notification settings and keeps the stored permission equal to the
 * browser's. It reads the permission on mounting and whenever the page becomes visible or gets
 * focus, and again from the answer to a request. The settings live in the shared store, but the
 * loading state belongs to each component.
 */
import { useCallback, useEffect, useRef, useState } from "react";
import { logError } from "@/foundation/observability/log-error";
import { track } from "../analytics/analytics.instance";
import { NotificationPermissionStatus, notificationService } from "./notification-service";
import { useNotificationSettingsStore } from "./use-notification-settings-store";

/** The agent's desktop notification settings, and a function that requests the browser permission. */
export function useNotifications() {
  const { enabled, setEnabled, hidden, setHidden, permission, setPermission } = useNotificationSettingsStore();
  const [isLoading, setIsLoading] = useState(false);
  // A ref changes at once, whereas isLoading would still be false for a second call made before
  // the next render.
  const isAsking = useRef(false);

  // The permission can change elsewhere: in the browser's settings, or in another tab.
  useEffect(() => {
    const refresh = () => {
      if (document.visibilityState === "visible") setPermission(notificationService().getPermission());
    };
    refresh();
    document.addEventListener("visibilitychange", refresh);
    window.addEventListener("focus", refresh);
    return () => {
      document.removeEventListener("visibilitychange", refresh);
      window.removeEventListener("focus", refresh);
    };
  }, [setPermission]);

  const requestPermission = useCallback(async (): Promise<NotificationPermission> => {
    // A call during a pending request returns the last stored permission and does not wait for the
    // answer.
    if (isAsking.current) return useNotificationSettingsStore.getState().permission;
    isAsking.current = true;
    setIsLoading(true);
    try {
      const answer = await notificationService().requestPermission();
      setPermission(answer);
      if (answer === NotificationPermissionStatus.Granted) track().notificationsEnabled();
      return answer;
    } catch (error) {
      // The error ends here: callers get the stored permission and need no catch of their own.
      logError("Failed to request notification permission:", error);
      return useNotificationSettingsStore.getState().permission;
    } finally {
      isAsking.current = false;
      setIsLoading(false);
    }
  }, [setPermission]);

  return { enabled, setEnabled, hidden, setHidden, permission, requestPermission, isLoading };
}
