/*
 * Finds the customer whose orders belong to a ticket and feeds both the recent orders card and the
 * details drawer. The customer named by the ticket is tried first, and a search by the requester's
 * e-mail takes over when there is none or the record fails to load. Both views use the same
 * lookup, so they agree on the customer.
 */
import { CustomerDrawerView } from "@/customer-details/drawer/CustomerDrawerView";
import { DetailsDrawer } from "@/customer-details/drawer/DetailsDrawer";
import { RecentOrdersSection } from "@/customer-details/orders/OrdersSection";
import { DetailsSkeleton } from "@/customer-details/panel/DetailsPlaceholders";
import { useCustomer, useMergedCustomer } from "@/services/customer-data/merged-customers.get";
import { useMergedCustomerList } from "@/services/customer-data/merged-customers.list";
import { useTicket } from "@/services/fernholt/tickets/tickets.get";
import type { Ticket } from "@/services/fernholt/tickets/tickets.types";
import { EnvironmentFlag, useEnvironmentFlag } from "@/services/flags/environment-flags.instance";

/**
 * One minute in milliseconds: within it, mounting another user of the same search reuses the
 * result.
 */
const SEARCH_STALE_TIME = 60_000;

/** The customer who has exactly this e-mail address; the search also finds addresses that only contain it. */
export function useCustomerByEmail(email: string) {
  // An empty address disables the search, and callers use that to switch it off.
  const { data, isLoading } = useMergedCustomerList(
    { query: email },
    { enabled: Boolean(email), staleTime: SEARCH_STALE_TIME },
  );
  // Letter case is ignored on both sides. `found` is undefined both before the results arrive and
  // when none matches, so `isLoading` is needed to tell these apart.
  return { found: data?.customers.find((other) => other.email?.toLowerCase() === email.toLowerCase()), isLoading };
}

/** The customer whose orders show beside a ticket: the one that it names, else the one with the requester's e-mail. */
function useBuyer({ source: { customerID }, requester }: Ticket) {
  const record = useMergedCustomer(customerID);
  // The search stays off while the named customer may still load, and starts once that fetch has
  // ended in an error.
  const search = useCustomerByEmail(customerID && record.errorUpdateCount === 0 ? "" : requester.email);
  const { customer } = useCustomer(record.data);
  // After an error the record's own loading no longer counts. Otherwise each new attempt would put
  // the drawer back to its skeleton although the search has already finished.
  return {
    customer: customer ?? search.found,
    isLoading: (record.isLoading && record.errorUpdateCount === 0) || search.isLoading,
  };
}

export function TicketRecentOrders({ ticket }: { ticket: Ticket }) {
  const { customer } = useBuyer(ticket);
  const isOn = useEnvironmentFlag(EnvironmentFlag.RecentOrders);
  return isOn && customer && <RecentOrdersSection customer={customer} threadId={ticket.ID} />;
}

function BuyerDrawerView({ ticket }: { ticket: Ticket }) {
  const { customer, isLoading } = useBuyer(ticket);
  // The skeleton shows only while a customer may still turn up. After that the view is rendered
  // even with an undefined customer, so it has to handle that case.
  return !customer && isLoading ? <DetailsSkeleton /> : <CustomerDrawerView customer={customer} />;
}

export function TicketDetailsDrawer({ ticketID }: { ticketID: string }) {
  // Only reads the ticket that is requested elsewhere; the drawer's frame appears at once, with a
  // skeleton inside until the ticket is there.
  const { data: ticket } = useTicket(ticketID, { enabled: false });
  return <DetailsDrawer>{ticket ? <BuyerDrawerView ticket={ticket} /> : <DetailsSkeleton />}</DetailsDrawer>;
}
