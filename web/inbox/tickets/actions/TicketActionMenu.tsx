/*
 * Puts the actions of a ticket list behind a "More actions" button, for agents who may manage
 * tickets. The permission decides whether the menu is offered, and the agent's rights on this
 * ticket decide whether the button is enabled. The options pass through a render function, from a
 * small component that calls the hook to the button's menu.
 */
import type { ReactNode } from "react";
import type { ActionMenuOption } from "@/design-system/action-menu/action-menu.types";
import { RestrictAccess } from "@/routing/access/RestrictAccess";
import type { Ticket } from "@/services/fernholt/tickets/tickets.types";
import { Permission } from "@/services/permissions/permissions";
import { useTicketRights } from "../properties/use-ticket-permissions";
import { TicketMenuButton, type TicketMenuButtonProps } from "./TicketMenuButton";
import { TICKET_EDIT_OPTION_KEYS } from "./use-ticket-edit-items";
import { useTicketListActionItems } from "./use-ticket-menu-options";

/**
 * Shown as the tooltip of the disabled button.
 */
const NOT_IN_TEAM = (
  <>
    You can't edit a ticket
    <br />
    not from your team
  </>
);

interface TicketOptionsProps {
  ticket: Ticket;
  showTicketEditOptions: boolean;
  children: (options: ActionMenuOption[]) => ReactNode;
}

/**
 * A component rather than a plain helper, because the options come from a hook. It renders
 * whatever `children` makes of them, and drops the edit options when `showTicketEditOptions` is
 * false.
 */
function TicketOptions({ ticket, showTicketEditOptions, children }: TicketOptionsProps) {
  return children(
    useTicketListActionItems(ticket).filter(
      ({ key }) => showTicketEditOptions || !TICKET_EDIT_OPTION_KEYS.includes(key),
    ),
  );
}

/**
 * The menu works out the two omitted props itself, so callers can't pass them.
 */
interface TicketActionMenuProps extends Omit<TicketMenuButtonProps, "options" | "blockedReason"> {
  ticket: Ticket;
  showTicketEditOptions?: boolean;
}

/** The "More actions" menu of a list row. */
export function TicketActionMenu({ ticket, showTicketEditOptions = true, ...button }: TicketActionMenuProps) {
  // The hook returns a function, which is then applied to this ticket.
  const { canManageTicket } = useTicketRights()(ticket);
  return (
    <RestrictAccess featurePermission={Permission.ManageTickets}>
      <TicketMenuButton
        {...button}
        options={(render) => <TicketOptions {...{ ticket, showTicketEditOptions }}>{render}</TicketOptions>}
        blockedReason={!canManageTicket && NOT_IN_TEAM}
      />
    </RestrictAccess>
  );
}
