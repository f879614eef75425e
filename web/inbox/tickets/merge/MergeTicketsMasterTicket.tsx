/*
 * Renders the primary ticket's subject, badges, requester and ID as a card for both steps of the
 * merge. Whether `subTickets` is passed, not how many it holds, decides if the assignee and the
 * sub-ticket count are added, so an empty array still shows them.
 */
import type { ReactNode } from "react";
import { TicketAssignment, TicketBadges } from "@/conversation/ticket-preview/TicketFacts";
import { Avatar } from "@/design-system/avatar/Avatar";
import { Text } from "@/design-system/text/Text";
import { toCustomerAvatar } from "@/people/customer-avatar";
import { useMergedCustomer } from "@/services/customer-data/merged-customers.get";
import { getRequesterName, getTicketSubject } from "@/services/fernholt/tickets/ticket-labels";
import type { Ticket } from "@/services/fernholt/tickets/tickets.types";
import styles from "./MergeTickets.module.css";

/**
 * The name and e-mail address come from the ticket, and only the picture from the customer record.
 * Unlike in the list rows, fetching isn't switched off for this one card.
 */
function MergeTicketsRequesterValue({ ticket: { requester, source } }: { ticket: Ticket }) {
  const avatar = useMergedCustomer(source.customerID).data?.avatar;
  const name = getRequesterName(requester);
  return (
    <>
      <Avatar size="3xs" alt="" {...toCustomerAvatar({ email: requester.email, avatar }, name)} />
      <span className={styles.truncated}>
        {name}
        {requester.email && ` (${requester.email})`}
      </span>
    </>
  );
}

/**
 * Returns a fragment, so no extra element stands between the `dl` and its terms and values.
 */
function Fact({ name, children }: { name: string; children: ReactNode }) {
  return (
    <>
      <Text as="dt" size="sm" className={styles.secondary}>
        {name}
      </Text>
      <Text as="dd" size="sm" className={styles.value}>
        {children}
      </Text>
    </>
  );
}

/** The primary ticket's card. With `subTickets` it also shows what the ticket will be after the merge. */
export function MergeTicketsMasterTicket({ ticket, subTickets }: { ticket: Ticket; subTickets?: Ticket[] }) {
  // A ticket in both lists counts once. With children a and b and the chosen b and c, four entries
  // become three IDs, and the card reads "3 after merging". Such an overlap can occur during a
  // merge, when the chosen IDs stay as they are while the primary ticket gains children.
  const merged = new Set([...ticket.childTickets, ...(subTickets ?? [])].map(({ ID }) => ID));
  return (
    <section className={styles.section} aria-label="Primary ticket">
      <Text as="h3" bold>
        Primary ticket
      </Text>
      <div className={styles.card}>
        <div className={styles.value}>
          <Text bold className={styles.subject}>
            {getTicketSubject(ticket)}
          </Text>
          <TicketBadges ticket={ticket} />
        </div>
        <dl className={styles.facts}>
          <Fact name="Requester">
            <MergeTicketsRequesterValue ticket={ticket} />
          </Fact>
          <Fact name="Ticket ID">{ticket.shortID}</Fact>
          {subTickets && (
            <>
              <Fact name="Assigned to">
                <TicketAssignment ticket={ticket} />
              </Fact>
              <Fact name="Sub-tickets">{merged.size} after merging</Fact>
            </>
          )}
        </dl>
      </div>
    </section>
  );
}
