import { RestrictAccess } from "@/routing/access/RestrictAccess";
import type { Ticket } from "@/services/fernholt/tickets/tickets.types";
import { Permission } from "@/services/permissions/permissions";
import { useTicketPermissions } from "../properties/use-ticket-permissions";
import { TicketMenuButton, type TicketMenuButtonProps } from "./TicketMenuButton";
import { TICKET_EDIT_OPTION_KEYS } from "./use-ticket-edit-items";
import { useTicketListActionItems } from "./use-ticket-menu-options";

const NOT_IN_TEAM = (
  <>
    You can't edit a ticket
    <br />
    not from your team
  </>
);

interface TicketActionMenuProps extends Omit<TicketMenuButtonProps, "options" | "blockedReason"> {
  ticket: Ticket;
  showTicketEditOptions?: boolean;
}

/** The "More actions" menu of a list row. */
export function TicketActionMenu({ ticket, showTicketEditOptions = true, ...button }: TicketActionMenuProps) {
  const { canManageTicket } = useTicketPermissions(ticket);
  const options = useTicketListActionItems(ticket).filter(
    ({ key }) => showTicketEditOptions || !TICKET_EDIT_OPTION_KEYS.includes(key),
  );
  return (
    <RestrictAccess featurePermission={Permission.ManageTickets}>
      <TicketMenuButton {...button} options={options} blockedReason={!canManageTicket && NOT_IN_TEAM} />
    </RestrictAccess>
  );
}
