/*
 * Changes a ticket's status or priority from a control and reports the change to analytics. Both
 * functions skip an unchanged value, save through `useUpdateTicket`, and track from its success
 * callback, so a failed save leaves no event.
 */
import { getCurrentPath } from "@/foundation/links/strip-basename";
import { track } from "@/services/analytics/analytics.instance";
import type { TicketPriority, TicketStatus } from "@/services/fernholt/fernholt-api.types";
import { ticketPriorityLabels } from "@/services/fernholt/tickets/ticket-labels";
import type { Ticket } from "@/services/fernholt/tickets/tickets.types";
import { useUpdateTicket } from "./use-update-ticket";

export function useTicketStatusPriorityChange(ticket: Pick<Ticket, "ID" | "status" | "priority">, placement: string) {
  const { updateTicketStatus, updateTicketPriority } = useUpdateTicket({ ticketID: ticket.ID });

  function changeStatus(status: TicketStatus): void {
    if (status === ticket.status) return;
    // The callback keeps the `ticket` of the render in which the change was made, so
    // `ticket.status` is still the previous status when the event is sent after saving.
    void updateTicketStatus(status, () =>
      track().ticketStatusChanged({
        placement,
        previous_ticket_status: ticket.status,
        set_ticket_status: status,
        path: getCurrentPath(),
      }),
    );
  }

  function changePriority(priority: TicketPriority): void {
    if (priority === ticket.priority) return;
    void updateTicketPriority(priority, () =>
      track().ticketsPriorityChanged({
        placement,
        previous_ticket_priority: ticketPriorityLabels[ticket.priority],
        set_ticket_priority: ticketPriorityLabels[priority],
        path: getCurrentPath(),
      }),
    );
  }

  return { changeStatus, changePriority };
}
