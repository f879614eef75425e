import { type ReactNode, useMemo } from "react";
import { useNavigate } from "react-router";
import { desktopBridge } from "@/foundation/desktop/desktop-bridge.instance";
import { AppEvent } from "@/foundation/events/event-bus";
import { safeAppPath } from "@/foundation/links/safe-app-path";
import { useLatest } from "@/foundation/react/use-latest";
import { useMountEffect } from "@/foundation/react/use-mount-effect";
import { EventBusListenerProvider, type EventListener } from "./EventBusListenerProvider";
import { useDesktopRoutingStatusSync } from "./use-desktop-routing-status-sync";
import { useDesktopTicketAutoAssignmentSync } from "./use-desktop-ticket-auto-assignment-sync";

const AWAY = "away";
const SIGN_IN_AGAIN_PATH = "/auth/error";

function clearTray(): void {
  void desktopBridge().updateRoutingStatus({ agentId: null, status: null, canChangeStatus: false });
  void desktopBridge().updateTicketAutoAssignment({ agentId: null, enabled: null, canChange: false });
}

/** Navigates to deep links; a path that would leave the application is dropped. */
function useFollowLink() {
  const navigate = useNavigate();
  return useLatest((link: string) => {
    const path = safeAppPath(link, { mayEndSession: true });
    if (path) void navigate(path);
  });
}

/** Keeps the page and the desktop host in sync, and handles the page's own events. */
export function DesktopBridgeSync({ children }: { children: ReactNode }) {
  const navigate = useNavigate();
  const followLink = useFollowLink();
  const routing = useLatest(useDesktopRoutingStatusSync());
  const tickets = useLatest(useDesktopTicketAutoAssignmentSync());

  const listeners = useMemo<EventListener[]>(
    () => [
      {
        event: AppEvent.AUTH.UNAUTHORIZED,
        handler() {
          clearTray();
          void navigate(SIGN_IN_AGAIN_PATH);
        },
      },
      {
        event: AppEvent.NAVIGATION.NAVIGATE,
        handler({ path }) {
          followLink.current(path);
          // Reading the link clears it in the host, so that a reload doesn't follow it again.
          void desktopBridge().getPendingUniversalLink();
        },
      },
      {
        event: AppEvent.DESKTOP.SET_ROUTING_STATUS_REQUESTED,
        handler: ({ status }) => routing.current.requestStatus(status),
      },
      {
        event: AppEvent.DESKTOP.SET_TICKET_AUTO_ASSIGNMENT_REQUESTED,
        handler: ({ enabled }) => void tickets.current.requestTicketAutoAssignment(enabled),
      },
      {
        event: AppEvent.DESKTOP.AUTO_AWAY_STATUS_CHANGED,
        handler({ status }) {
          if (status === AWAY) routing.current.stopAccepting();
        },
      },
    ],
    [navigate, followLink, routing, tickets],
  );

  useMountEffect(() => {
    const end = desktopBridge().initializeEventHandlers();
    void desktopBridge()
      .getPendingUniversalLink()
      .then((link) => link && followLink.current(link));
    return () => end?.();
  });

  return <EventBusListenerProvider listeners={listeners}>{children}</EventBusListenerProvider>;
}
