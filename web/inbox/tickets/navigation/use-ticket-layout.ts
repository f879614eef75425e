import { TicketLayout } from "@/stores/inbox-tickets/list-state";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";

/** The agent's choice between the column and the table layout. It is kept on the device, so it never loads. */
export function useTicketLayout() {
  const layout = useInboxTicketsStore((state) => state.ticketLayout);
  return { layout, isColumnLayout: layout === TicketLayout.Column };
}
