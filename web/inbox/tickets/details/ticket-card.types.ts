import type { Ticket } from "@/services/fernholt/tickets/tickets.types";

export interface TicketCardProps {
  ticket: Ticket;
  /** Why the agent can't edit the ticket; empty when they can. */
  blockedMessage: string;
}
