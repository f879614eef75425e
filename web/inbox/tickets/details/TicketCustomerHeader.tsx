/*
 * Chooses which customer card heads the ticket's details. A ticket that names a customer loads
 * that record and polls it, showing a skeleton until it arrives and then an editable card. A
 * ticket that names none, or whose record couldn't be loaded, falls back to a read-only card built
 * from the requester's details.
 */
import { memo, useEffect } from "react";
import { CustomerCard } from "@/customer-details/customer-card/CustomerCard";
import { useCustomerEdits } from "@/customer-details/customer-card/use-customer-edits";
import { buildTicketCustomer, useTicketCustomer } from "@/customer-details/hover-card/use-ticket-customer";
import { DetailsSkeleton } from "@/customer-details/panel/DetailsPlaceholders";
import { showToast } from "@/design-system/toast/toasts";
import type { Customer } from "@/services/agent-chat/customer.types";
import { mergedCustomerQuery, useCustomer } from "@/services/customer-data/merged-customers.get";
import type { Ticket } from "@/services/fernholt/tickets/tickets.types";
import { useCustomerByEmail } from "./TicketOrders";
import type { TicketCardProps } from "./ticket-card.types";

/** No push reports changes of a customer who isn't on the website. */
const REFRESH_INTERVAL = 3000;

const KnownCustomerCard = memo(({ record, blockedMessage }: { record: Customer; blockedMessage: string }) => {
  // Falls back to the fetched record itself, so the card has a customer to show even when the hook
  // returns none.
  const customer = useCustomer(record).customer ?? record;
  const edits = useCustomerEdits(customer, "tickets");
  return (
    <CustomerCard {...edits} customer={customer} editable={!blockedMessage} nonEditableTooltipText={blockedMessage} />
  );
});

/** Read-only: the customer with the requester's e-mail address, else the chat's user or the requester alone. */
function RequesterCard({ ticket }: { ticket: Ticket }) {
  const { email } = ticket.requester;
  // The ID is dropped from a copy of the ticket. This card shows when there is no ID or its record
  // failed to load, so the lookup has to work from the ticket's other details.
  const { customer } = useTicketCustomer({ ...ticket, source: { ...ticket.source, customerID: undefined } });
  const { found, isLoading } = useCustomerByEmail(email);
  return (
    <CustomerCard
      customer={found ? buildTicketCustomer(ticket.requester, found, undefined) : customer}
      canMarkAsVip={false}
      isPendingCustomerUpdate={isLoading}
    />
  );
}

export function TicketCustomerHeader({ ticket, blockedMessage }: TicketCardProps) {
  // A missing ID becomes an empty string, which switches the query off below.
  const { customerID = "" } = ticket.source;
  const { data: record, isFetchedAfterMount } = mergedCustomerQuery.useQuery(customerID, {
    enabled: Boolean(customerID),
    staleTime: 0,
    refetchInterval: REFRESH_INTERVAL,
  });
  // Not `isError`, which every further attempt resets.
  const hasFailed = !record && isFetchedAfterMount;
  // Runs when the flag changes, not on each poll, so repeated failures every 3 seconds don't stack
  // up toasts.
  useEffect(() => {
    if (hasFailed) showToast({ kind: "error", content: "Couldn't load customer details." });
  }, [hasFailed]);

  // A record that has loaded once stays on screen when a later poll fails, because `hasFailed`
  // requires that there is no record.
  if (!customerID || hasFailed) return <RequesterCard ticket={ticket} />;
  return record ? <KnownCustomerCard {...{ record, blockedMessage }} /> : <DetailsSkeleton />;
}
