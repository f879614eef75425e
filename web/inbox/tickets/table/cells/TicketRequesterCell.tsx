/*
 * Shows who requested a ticket, with avatar, name and address, and opens a customer card around
 * them. The card's visibility is passed up together with the ticket ID, so one handler can serve
 * every row.
 */
import { memo } from "react";
import { TicketsCustomerProfileCard } from "@/customer-details/hover-card/TicketsCustomerProfileCard";
import { Text } from "@/design-system/text/Text";
import { getRequesterName } from "@/services/fernholt/tickets/ticket-labels";
import type { Ticket } from "@/services/fernholt/tickets/tickets.types";
import { TicketListItemAvatar } from "../../list/row/TicketListItemAvatar";
import styles from "./Cells.module.css";

interface TicketRequesterCellProps {
  ticket: Ticket;
  /**
   * Keep this function stable between renders, or the memo below compares unequal and the cell
   * renders each time.
   */
  onProfileCardVisibilityChange: (ticketID: string, isVisible: boolean) => void;
}

export const TicketRequesterCell = memo(function TicketRequesterCell({
  ticket,
  onProfileCardVisibilityChange,
}: TicketRequesterCellProps) {
  // The name can be the e-mail address itself. The second line is then left out, so that the
  // address isn't shown twice.
  const name = getRequesterName(ticket.requester);
  return (
    <TicketsCustomerProfileCard
      ticket={ticket}
      onVisibilityChange={(isVisible) => onProfileCardVisibilityChange(ticket.ID, isVisible)}
    >
      <div className={styles.requester}>
        <TicketListItemAvatar ticket={ticket} />
        <div className={styles.lines}>
          <Text bold dir="auto" className={styles.truncated}>
            {name}
          </Text>
          {ticket.requester.email !== name && (
            <Text size="xs" className={styles.email}>
              {ticket.requester.email}
            </Text>
          )}
        </div>
      </div>
    </TicketsCustomerProfileCard>
  );
});
