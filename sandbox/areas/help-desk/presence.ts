import type { TicketPresence } from "@/services/fernholt/socket/ticket-socket.types";
import type { Backend } from "../../core/backend";
import type { HelpDeskEvents } from "./help-desk.types";

const EVENTS = {
  viewing: { start: "ticketViewingStart", stop: "ticketViewingStop" },
  typing: { start: "ticketTypingStart", stop: "ticketTypingStop" },
} as const;
type Activity = keyof typeof EVENTS;
const ACTIVITIES: Activity[] = ["viewing", "typing"];

/** The tickets that one connection of an agent views and types on. */
export interface Presence extends Record<Activity, Set<string>> {
  agentId: string;
}

/** Records a presence event and notifies the others, unless another window of the agent is still at it. */
export function changePresence(backend: Backend, presence: Presence, ticketId: string, event: TicketPresence): void {
  const { agentId } = presence;
  const activity = event.startsWith("ticketViewing") ? "viewing" : "typing";
  if (event === EVENTS[activity].start) {
    presence[activity].add(ticketId);
  } else {
    if (activity === "viewing") changePresence(backend, presence, ticketId, EVENTS.typing.stop);
    if (!presence[activity].delete(ticketId)) return;
    const windows = [...backend.helpDeskConnections.values()].map((connection) => connection.presence);
    if (windows.some((other) => other.agentId === agentId && other[activity].has(ticketId))) return;
  }
  backend.helpDeskEvents.emit("presence", { ticketId, agentId, event });
}

/** What a connection that logs in has missed. */
export const listPresence = ({ helpDeskConnections }: Backend): HelpDeskEvents["presence"][] =>
  [...helpDeskConnections.values()].flatMap(({ presence }) =>
    ACTIVITIES.flatMap((activity) =>
      [...presence[activity]].map((ticketId) => ({
        ticketId,
        agentId: presence.agentId,
        event: EVENTS[activity].start,
      })),
    ),
  );
