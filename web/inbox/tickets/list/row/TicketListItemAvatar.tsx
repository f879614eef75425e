/*
 * Builds a row's avatar from the ticket's requester and two customer records that are read with
 * fetching switched off.
 */
import { buildTicketCustomer, useTicketChatCustomer } from "@/customer-details/hover-card/use-ticket-customer";
import { Avatar } from "@/design-system/avatar/Avatar";
import { customerAvatarBadge, toCustomerAvatar } from "@/people/customer-avatar";
import { useMergedCustomer, VIP_LEVEL } from "@/services/customer-data/merged-customers.get";
import { getRequesterName } from "@/services/fernholt/tickets/ticket-labels";
import type { Ticket } from "@/services/fernholt/tickets/tickets.types";

/** Shows the customer's image and VIP mark once they are cached: scrolling must not send a request per row. */
export function TicketListItemAvatar({ ticket }: { ticket: Ticket }) {
  // The record may be missing, so the avatar must also work from the requester alone, and can
  // change once more is cached.
  const record = useMergedCustomer(ticket.source.customerID, { enabled: false }).data;
  const { chatCustomer } = useTicketChatCustomer(ticket, { enabled: false });
  const customer = buildTicketCustomer(ticket.requester, record, chatCustomer);
  // Taken from the ticket, so it is the same name as in the row's header.
  const name = getRequesterName(ticket.requester);
  return (
    <Avatar
      size="sm"
      alt=""
      {...toCustomerAvatar(customer, name)}
      {...customerAvatarBadge({ isVip: customer.relationship_level === VIP_LEVEL })}
    />
  );
}
