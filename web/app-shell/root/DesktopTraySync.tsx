/*
 * Renders nothing and runs for its effects alone. Two hooks return the functions that change the
 * agent's routing status and ticket assignment, and the listeners pass the tray's events on to
 * them. Both results are kept in refs, so the listeners stay subscribed across renders and still
 * call the functions of the latest one.
 */
import { useMemo } from "react";
import { AppEvent } from "@/foundation/events/event-bus";
import { useLatest } from "@/foundation/react/use-latest";
import { useMountEffect } from "@/foundation/react/use-mount-effect";
import { reportDesktopAppUse } from "@/services/desktop-app/report-desktop-app-use";
import { type EventListener, useEventListeners } from "./EventBusListenerProvider";
import { useDesktopBadge } from "./use-desktop-badge";
import { useDesktopRoutingStatusSync } from "./use-desktop-routing-status-sync";
import { useDesktopTicketAutoAssignmentSync } from "./use-desktop-ticket-auto-assignment-sync";

const AWAY = "away";

/**
 * Shows the inbox's badge on the desktop application's icon, reports to its tray what the agent accepts, carries out
 * what they choose there, and records that they use it.
 */
export function DesktopTraySync() {
  useDesktopBadge();
  const routing = useLatest(useDesktopRoutingStatusSync());
  const tickets = useLatest(useDesktopTicketAutoAssignmentSync());
  const listeners = useMemo<EventListener[]>(
    () => [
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
        // Every status other than `away`, such as `available`, counts as being back.
        handler: ({ status }) => routing.current.setAway(status === AWAY),
      },
    ],
    [routing, tickets],
  );
  useEventListeners(listeners);
  // Tied to the mount, so that renders caused by a changed status don't record another use.
  useMountEffect(() => void reportDesktopAppUse());
  return null;
}
