/*
 * Builds the palette rows for closed chats, tickets and contacts, and the links behind them. Chats
 * and tickets arrive as ids, and their rows read the record from the query cache, while contacts
 * arrive whole. The links carry the search text along, so that the target screen receives the same
 * query.
 */
import { formatLastActivityDate } from "@/foundation/format/format-last-activity-date";
import { formatRelativeTime } from "@/foundation/format/relative-time";
import { appendReferringLocation, ReferringLocation } from "@/foundation/paths/customer-paths";
import { AppPaths } from "@/foundation/paths/location-paths";
import { getTicketDetailsPath } from "@/foundation/paths/ticket-paths";
import { Chats } from "@/icons/lib/Chats";
import { Tickets } from "@/icons/lib/Tickets";
import { toCustomerAvatar } from "@/people/customer-avatar";
import { archivedChatQuery } from "@/services/agent-chat/chats/archives";
import type { Customer } from "@/services/agent-chat/customer.types";
import { extractCustomerName, getCustomerName } from "@/services/agent-chat/customers/customer-name";
import { getLastSeenDate, getVisit } from "@/services/agent-chat/customers/customer-state";
import { useCustomerEmailHidden, useCustomerPhoneHidden } from "@/services/customer-data/hidden-contact-data";
import { getRequesterName, getTicketSubject } from "@/services/fernholt/tickets/ticket-labels";
import { useTicket } from "@/services/fernholt/tickets/tickets.get";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { focusMessageBox } from "@/stores/message-boxes";
import { CommandPaletteEntry } from "./CommandPaletteEntry";

/**
 * An empty query adds nothing to the path, not even a question mark. "a b" becomes "?query=a+b".
 */
const toQuery = (query: string) => (query ? `?${new URLSearchParams({ query })}` : "");

export function ArchiveResultItem({ threadId, searchValue }: { threadId: string; searchValue: string }) {
  // A disabled query reads the cache without sending a request, so drawing a row doesn't cost one.
  const { data: chat } = archivedChatQuery.useQuery(threadId, { enabled: false });
  // Without a cached chat the row is empty. It still takes up an index in the list, but the arrow
  // keys pass over it because they look for rendered menu items.
  if (!chat) return null;
  const agents = chat.users.filter(({ type }) => type === "agent").map(({ name }) => name);
  return (
    <CommandPaletteEntry
      name={getCustomerName(chat)}
      description={agents.length > 0 ? `with ${agents.join(", ")}` : undefined}
      icon={Chats}
      to={`${AppPaths.chats.archive}/${threadId}${toQuery(searchValue)}`}
      analyticsEventTypes={["archives"]}
      rightNode={formatRelativeTime(chat.thread.created_at)}
    />
  );
}

export function TicketResultItem({ ticketID, searchValue }: { ticketID: string; searchValue: string }) {
  const { data: ticket } = useTicket(ticketID, { enabled: false });
  if (!ticket) return null;
  const { requester, lastMessageAt } = ticket;
  // If this ticket is on screen already, choosing it moves the focus to the message box instead of
  // navigating. The id is compared first, so another ticket's message box isn't focused by
  // mistake.
  return (
    <CommandPaletteEntry
      name={requester ? getRequesterName(requester) : ""}
      description={getTicketSubject(ticket)}
      icon={Tickets}
      to={getTicketDetailsPath(ticketID, new URLSearchParams({ query: searchValue }))}
      analyticsEventTypes={["tickets"]}
      focusShown={() => useInboxTicketsStore.getState().currentlyDisplayedTicketId === ticketID && focusMessageBox()}
      rightNode={lastMessageAt && formatRelativeTime(lastMessageAt)}
    />
  );
}

export function ContactResultItem({ customer, searchValue }: { customer: Customer; searchValue: string }) {
  const isEmailHidden = useCustomerEmailHidden();
  const isPhoneHidden = useCustomerPhoneHidden();
  const name = extractCustomerName(customer);
  // Hidden and missing values both drop out before joining. If nothing remains, the description is
  // an empty string, which the entry treats as no description.
  const details = [!isEmailHidden && customer.email, !isPhoneHidden && customer.phone_number].filter(Boolean);
  // Matters for customers who are offline. The row shows "Online now" for the others.
  const lastSeen = getLastSeenDate(getVisit(customer));
  return (
    <CommandPaletteEntry
      name={name}
      description={details.join(" ")}
      avatar={{
        ...toCustomerAvatar(customer, name),
        alt: name,
        status: customer.online ? "available" : undefined,
      }}
      to={getContactPath(customer.id, searchValue)}
      analyticsEventTypes={["contacts"]}
      rightNode={customer.online ? "Online now" : lastSeen && formatLastActivityDate(lastSeen)}
    />
  );
}

/**
 * Encoding keeps the id within one path segment, so "a/b" becomes "a%2Fb". The constant is defined
 * below its use, which works because the component reads it when it renders, after the module has
 * loaded.
 */
const getContactPath = (id: string, searchValue: string) =>
  appendReferringLocation(
    `${AppPaths.customers.contacts}/all/${encodeURIComponent(id)}${toQuery(searchValue)}`,
    ReferringLocation.Spotlight,
  );

/**
 * Target of the link below the contact results. It builds the same kind of address as a single
 * contact, without the id.
 */
export const getContactsPath = (searchValue: string): string =>
  appendReferringLocation(`${AppPaths.customers.contacts}/all${toQuery(searchValue)}`, ReferringLocation.Spotlight);
