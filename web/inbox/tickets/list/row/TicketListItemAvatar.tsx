import { Avatar } from "@/design-system/avatar/Avatar";
import { getRequesterName } from "@/services/fernholt/tickets/ticket-labels";
import type { Ticket } from "@/services/fernholt/tickets/tickets.types";

export function TicketListItemAvatar({ ticket }: { ticket: Ticket }) {
  return <Avatar type="text" size="sm" text={getRequesterName(ticket.requester)} alt="" />;
}
