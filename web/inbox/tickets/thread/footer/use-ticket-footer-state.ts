/*
 * Decides what stands at the foot of a ticket: the composer, or a notice that says why there is
 * none. The viewer check outranks a merge, and a merge outranks the silo.
 */
import { hasAssignableRole } from "@/people/pickers/agent-options";
import { fernholtAgentQuery, ME } from "@/services/fernholt/agents/agents.get";
import { TicketSilo } from "@/services/fernholt/fernholt-api.types";
import { useSuspenseTicket } from "@/services/fernholt/tickets/tickets.get";

/** Why the composer is replaced by the footer; `Tickets` when it isn't. */
export const TicketFooterState = {
  Tickets: TicketSilo.Tickets,
  Archived: TicketSilo.Archive,
  Spam: TicketSilo.Spam,
  Trash: TicketSilo.Trash,
  Merged: "merged",
  Viewer: "viewer",
} as const;
export type TicketFooterState = (typeof TicketFooterState)[keyof typeof TicketFooterState];

export function useTicketFooterState(ticketID: string): TicketFooterState {
  const { parentTicket, silo = TicketSilo.Tickets } = useSuspenseTicket(ticketID).data;
  const agent = fernholtAgentQuery.useSuspenseQuery(ME).data;
  // A role that can't be assigned still gets past this if its settings let it send private
  // messages as a viewer.
  if (!hasAssignableRole(agent) && !agent.settings?.canSendPrivateMsgAsViewer) return TicketFooterState.Viewer;
  // A merged ticket that lies in the trash yields "merged", not its silo.
  return parentTicket ? TicketFooterState.Merged : silo;
}
