/*
 * Shows the value that tickets are sorted by as a relative time, and keeps the unformatted value
 * in the dateTime attribute.
 */
import { formatRelativeTime } from "@/foundation/format/relative-time";
import { useNow } from "@/foundation/react/use-now";
import { getTicketSortValue } from "@/services/fernholt/tickets/list-pages";
import type { Ticket } from "@/services/fernholt/tickets/tickets.types";
import styles from "./Cells.module.css";

export function TicketLastMessageCell({ ticket }: { ticket: Ticket }) {
  const time = getTicketSortValue(ticket);
  return (
    <time dateTime={time} className={styles.secondary}>
      {useNow(() => formatRelativeTime(time))}
    </time>
  );
}
