/*
 * Shows the ticket's sort value as a short relative time and keeps the exact value in `dateTime`,
 * where programs can read it.
 */
import { formatRelativeTime } from "@/foundation/format/relative-time";
import { useNow } from "@/foundation/react/use-now";
import { getTicketSortValue } from "@/services/fernholt/tickets/list-pages";
import type { Ticket } from "@/services/fernholt/tickets/tickets.types";

/** For a table's "Last message" column. */
export function TicketLastMessageTime({ ticket }: { ticket: Ticket }) {
  const time = getTicketSortValue(ticket);
  return <time dateTime={time}>{useNow(() => formatRelativeTime(time, { short: true }))}</time>;
}
