/*
 * Assembles the cards of the details tab: the customer header on top, then a list of cards about
 * the ticket, its customer and installed apps. The ticket and the customer record are only read
 * here, since their queries are disabled and other components request them; the current agent is
 * requested here. Together the ticket and the agent decide whether editing is blocked, and that
 * one message is handed to the header and to the cards that edit the ticket. The card list is held
 * back while the customer is still on the way.
 */
import { TAGS_CARD_IDS } from "@/conversation/tags/TagPicker";
import { useCustomSectionCards } from "@/customer-details/apps/use-custom-section-cards";
import { RecentConversationsCard } from "@/customer-details/conversations/RecentConversationsCard";
import { RECENT_CONVERSATIONS_CARD } from "@/customer-details/conversations/recent-conversations";
import {
  useAccountPropertyCards,
  useCustomerPropertiesPanelItems,
} from "@/customer-details/fields/cards/use-customer-field-cards";
import { ORDER_CARD_IDS } from "@/customer-details/orders/customer-orders";
import { DetailsCardList } from "@/customer-details/panel/DetailsCardList";
import { DetailsError, DetailsSkeleton } from "@/customer-details/panel/DetailsPlaceholders";
import type { DetailsPanelCard } from "@/customer-details/panel/details-card-context";
import { getVisitCards } from "@/customer-details/visit/visit-cards";
import { ReuseUntouched } from "@/foundation/react/ReuseUntouched";
import { getVisit } from "@/services/agent-chat/customers/customer-state";
import { AppProduct } from "@/services/applications/applications.types";
import { useCustomer, useMergedCustomer } from "@/services/customer-data/merged-customers.get";
import { fernholtAgentQuery, ME } from "@/services/fernholt/agents/agents.get";
import { useTicket } from "@/services/fernholt/tickets/tickets.get";
import { getTicketEditBlockedMessage } from "../properties/use-can-edit-ticket-state";
import { TicketTagsSection } from "../tags/TicketTagsSection";
import { FollowersCard } from "./FollowersCard";
import { OtherRecipientsCard } from "./OtherRecipientsCard";
import { TicketCustomerHeader } from "./TicketCustomerHeader";
import { TicketInfoCard } from "./TicketInfoCard";
import { TicketRecentOrders } from "./TicketOrders";

/** The "Details" tab beside a ticket. */
export function TicketDetailsCards({ ticketID }: { ticketID: string }) {
  // The conversation requests the ticket, and shows the reason when that fails.
  const { data: ticket, isError } = useTicket(ticketID, { enabled: false });
  const me = fernholtAgentQuery.useQuery(ME);
  // The header requests the record and keeps it current.
  const record = useMergedCustomer(ticket?.source.customerID, { enabled: false });
  // This hook and those below run before the early returns, because hooks must be called in the
  // same order on every render. They have to accept a missing ticket or customer until the data
  // arrives.
  const { customer } = useCustomer(record.data);
  const appCards = useCustomSectionCards(AppProduct.Fernholt, ticket?.ID ?? "", customer);
  // Empty also while the ticket or the agent is loading. That doesn't open anything for editing,
  // as the returns below keep the cards off the screen until both are there.
  const blockedMessage = ticket && me.data ? getTicketEditBlockedMessage(ticket, me.data) : "";
  // Without a customer, these cards stay in the list below with `null` content, so their IDs keep
  // their places in the order.
  const fieldCards = useCustomerPropertiesPanelItems({
    customer,
    location: "tickets",
    readOnly: Boolean(blockedMessage),
  });
  const accountCards = useAccountPropertyCards(customer);
  // A ticket that failed to load leaves the panel empty, and has to be checked before the
  // skeleton, which would otherwise stay for good.
  if (!ticket && isError) return null;
  // A failed refetch doesn't matter while earlier agent data is still held; the error shows only
  // when there is none.
  if (!me.data && me.isError)
    return <DetailsError message="Couldn't load ticket details." onRetry={() => void me.refetch()} />;
  // Past this line both the ticket and the agent are defined, which the code below relies on.
  if (!ticket || !me.data) return <DetailsSkeleton />;

  // Waiting ends in one of three ways: the record arrives, a fetch ends in an error, or the fetch
  // is paused, as it is offline. The error count is used because it doesn't drop back when a
  // refetch starts, so cards that have appeared aren't hidden again by the next poll. A ticket
  // without a customer ID doesn't wait at all.
  const isAwaitingCustomer =
    Boolean(ticket.source.customerID) &&
    !record.data &&
    record.errorUpdateCount === 0 &&
    record.fetchStatus !== "paused";
  const props = { ticket, blockedMessage };
  // In their default order.
  const cards: DetailsPanelCard[] = [
    { id: ORDER_CARD_IDS.recent, content: <TicketRecentOrders ticket={ticket} /> },
    ...fieldCards.map((card) => (customer ? card : { ...card, content: null })),
    { id: "info", content: <TicketInfoCard {...props} /> },
    ...accountCards,
    { id: TAGS_CARD_IDS.tickets, content: <TicketTagsSection {...props} /> },
    {
      id: RECENT_CONVERSATIONS_CARD,
      content: customer && <RecentConversationsCard customer={customer} currentId={ticket.ID} />,
    },
    { id: "followers", content: <FollowersCard {...props} me={me.data} /> },
    { id: "otherRecipients", content: <OtherRecipientsCard {...props} /> },
    ...getVisitCards(customer && getVisit(customer) ? customer : undefined),
    ...appCards,
  ];
  return (
    <ReuseUntouched owner={ticket.ID}>
      <TicketCustomerHeader {...props} />
      {/* The customer and their orders come first, and would push the other cards away from under the pointer. */}
      {!isAwaitingCustomer && <DetailsCardList cards={cards} section="tickets" />}
    </ReuseUntouched>
  );
}
