/*
 * Builds the menu items that edit a ticket's teammate, status and priority. The "Assign to me"
 * item comes from its own hook because it may be absent, while the three submenus are returned by
 * name for the caller to place. The changes go through the update hooks of the properties folder,
 * and `placement` travels along to tell analytics which menu was used.
 */
import { ticketPriorityIcons, ticketStatusLooks } from "@/conversation/ticket-labels/ticket-looks";
import type { ActionMenuOption } from "@/design-system/action-menu/action-menu.types";
import { Icon } from "@/design-system/icon/Icon";
import { getCurrentPath } from "@/foundation/links/strip-basename";
import { Check } from "@/icons/lib/Check";
import { Flag } from "@/icons/lib/Flag";
import { Person } from "@/icons/lib/Person";
import { ProgressCheck } from "@/icons/lib/ProgressCheck";
import { UserAssign } from "@/icons/lib/UserAssign";
import { track } from "@/services/analytics/analytics.instance";
import { fernholtAgentQuery, ME } from "@/services/fernholt/agents/agents.get";
import { TicketPriority, TicketSilo, TicketStatus } from "@/services/fernholt/fernholt-api.types";
import { ticketPriorityLabels, ticketStatusLabels } from "@/services/fernholt/tickets/ticket-labels";
import type { Ticket } from "@/services/fernholt/tickets/tickets.types";
import { useTicketStatusPriorityChange } from "../properties/use-ticket-status-priority-change";
import { useUpdateTicket } from "../properties/use-update-ticket";
import { AssignTicketSubmenu } from "./AssignTicketSubmenu";
import { menuItem } from "./menu-item";

/** The options that the table's rows leave out, because their cells edit the same fields. */
export const TICKET_EDIT_OPTION_KEYS = ["assign-ticket", "change-status", "change-priority"];

/**
 * One element serves both submenus, since it depends on no props.
 */
const CURRENT_MARK = <Icon source={Check} size="small" aria-label="Current" />;

/**
 * Returns null when there is nothing to offer, so callers must drop the empty entry. Its key is
 * not among `TICKET_EDIT_OPTION_KEYS`, so filtering by those keys keeps this item.
 */
export function useAssignToMeItem(ticket: Ticket, silo: TicketSilo, placement: string): ActionMenuOption | null {
  const { updateTicketAgent } = useUpdateTicket({ ticketID: ticket.ID });
  const me = fernholtAgentQuery.useQuery(ME).data;
  // The hooks above run first, because React needs the same hooks on each render. The item needs a
  // ticket in the `Tickets` silo with no teammate and no parent, and it stays away until the
  // current agent has loaded.
  if (silo !== TicketSilo.Tickets || ticket.assignment.agent || ticket.parentTicket || !me) return null;
  return menuItem({
    key: "assign-to-me",
    icon: Person,
    label: "Assign to me",
    // The tracking is handed to the update as a callback rather than run beside it, and the path
    // is read only when that callback runs.
    onClick: () =>
      updateTicketAgent(me, () =>
        track().ticketAssigned({
          assigned_to_type: "teammate",
          assigned_to: "self_assigned",
          quick_action_used: true,
          path: getCurrentPath(),
          placement,
        }),
      ),
  });
}

/** The submenus for the ticket's teammate, status and priority. */
export function useTicketEditItems(ticket: Ticket, placement: string) {
  // Both submenus share this one hook, so status and priority changes report the same placement.
  const { changeStatus, changePriority } = useTicketStatusPriorityChange(ticket, placement);
  // Status and priority options follow the order of their enums, so a new enum value appears in
  // the menu by itself but needs an icon and a label in the lookup tables. The comparison with the
  // ticket's value gives either the check mark or `false`, which React renders as nothing.
  return {
    assign: menuItem({
      key: "assign-ticket",
      icon: UserAssign,
      label: "Assign to",
      submenu: <AssignTicketSubmenu ticket={ticket} placement={placement} />,
    }),
    status: menuItem({
      key: "change-status",
      icon: ProgressCheck,
      label: "Status",
      options: Object.values(TicketStatus).map((status) =>
        menuItem({
          key: `status-${status}`,
          icon: ticketStatusLooks[status].icon,
          label: ticketStatusLabels[status],
          rightNode: status === ticket.status && CURRENT_MARK,
          // The current status stays clickable; no check here stops it from being chosen again.
          onClick: () => changeStatus(status),
        }),
      ),
    }),
    priority: menuItem({
      key: "change-priority",
      icon: Flag,
      label: "Priority",
      options: Object.values(TicketPriority).map((priority) =>
        menuItem({
          key: `priority-${priority}`,
          icon: ticketPriorityIcons[priority].icon,
          label: ticketPriorityLabels[priority],
          rightNode: priority === ticket.priority && CURRENT_MARK,
          // As with the status, the current priority is marked but can still be chosen.
          onClick: () => changePriority(priority),
        }),
      ),
    }),
  };
}
