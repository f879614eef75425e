/*
 * Shows a ticket's status as a pill. The look and the text come from two tables with the status as
 * key, so a new status needs an entry in both.
 */
import type { ComponentProps } from "react";
import { Pill } from "@/design-system/pill/Pill";
import type { TicketStatus } from "@/services/fernholt/fernholt-api.types";
import { ticketStatusLabels } from "@/services/fernholt/tickets/ticket-labels";
import styles from "./TicketLabels.module.css";
import { ticketStatusLooks } from "./ticket-looks";

interface TicketStatusPillProps extends Pick<ComponentProps<typeof Pill>, "size"> {
  status: TicketStatus;
}

export function TicketStatusPill({ status, size }: TicketStatusPillProps) {
  return (
    <div className={`ticket-status-pill ${styles.status}`}>
      <Pill {...ticketStatusLooks[status]} size={size} value={ticketStatusLabels[status]} />
    </div>
  );
}
