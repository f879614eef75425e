/*
 * Turns events on the bus into navigation and, on mount, starts the host's event handlers and asks
 * for the link that the application was opened with. Links pass through the filter in
 * `useFollowLink`, whereas the fixed sign-in and sign-out paths go straight to the router. The
 * tray's part loads lazily, only where the bridge is enabled, and has a boundary of its own beside
 * the children.
 */
import { type ReactNode, useMemo } from "react";
import { useNavigate } from "react-router";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { desktopBridge } from "@/foundation/desktop/desktop-bridge.instance";
import { AppEvent } from "@/foundation/events/event-bus";
import { safeAppPath } from "@/foundation/links/safe-app-path";
import { AppPaths } from "@/foundation/paths/location-paths";
import { lazyWhenOnline } from "@/foundation/react/lazy-when-online";
import { useLatest } from "@/foundation/react/use-latest";
import { useMountEffect } from "@/foundation/react/use-mount-effect";
import { clearHostStatus } from "../auth/clear-host-status";
import { mayLeaveForSignIn } from "../auth/session-end";
import { EventBusListenerProvider, type EventListener } from "./EventBusListenerProvider";

const DesktopTraySync = lazyWhenOnline(async () => (await import("./DesktopTraySync")).DesktopTraySync);

const SIGN_IN_AGAIN_PATH = "/auth/error";

/** Navigates to deep links; a path that would leave the application or end the session is dropped. */
function useFollowLink() {
  const navigate = useNavigate();
  // Handed out as a ref, so that the memoized listeners and the mount effect call the latest
  // function without depending on it.
  return useLatest((link: string, state?: object) => {
    const path = safeAppPath(link);
    if (path) void navigate(path, { state });
  });
}

/** Keeps the page and the desktop host in sync, and handles the page's own events. */
export function DesktopBridgeSync({ children }: { children: ReactNode }) {
  const navigate = useNavigate();
  const followLink = useFollowLink();

  // Memoized because the subscription depends on the array's identity: a new array at each render
  // would remove and add every handler again.
  const listeners = useMemo<EventListener[]>(
    () => [
      {
        event: AppEvent.AUTH.UNAUTHORIZED,
        handler() {
          // Runs even if the page has to stay, so that the tray doesn't go on showing a status
          // whose sign-in has expired.
          void clearHostStatus();
          // False while the page holds unsaved changes, which the navigation would lose.
          if (mayLeaveForSignIn()) void navigate(SIGN_IN_AGAIN_PATH);
        },
      },
      { event: AppEvent.AUTH.LOGGED_OUT_REMOTELY, handler: () => void navigate(AppPaths.signOut) },
      {
        event: AppEvent.NAVIGATION.NAVIGATE,
        handler({ path, state }) {
          followLink.current(path, state);
          // Reading the link clears it in the host, so that a reload doesn't follow it again.
          void desktopBridge().getPendingUniversalLink();
        },
      },
    ],
    [navigate, followLink],
  );

  useMountEffect(() => {
    const end = desktopBridge().initializeEventHandlers();
    void desktopBridge()
      .getPendingUniversalLink()
      .then((link) => link && followLink.current(link));
    // `initializeEventHandlers` may return nothing, in which case there is nothing to end.
    return () => end?.();
  });

  return (
    <EventBusListenerProvider listeners={listeners}>
      {desktopBridge().isEnabled() && (
        <ContentBoundary>
          <DesktopTraySync />
        </ContentBoundary>
      )}
      {children}
    </EventBusListenerProvider>
  );
}
