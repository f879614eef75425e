/*
 * Chooses one status text by testing cases in a fixed order, where the first match wins: a ban,
 * the last message if the caller asks for it, an active chat, the last visit of an offline
 * customer, and finally the bare state. Both hooks run before the first return, so their order
 * stays the same whichever case applies.
 */
import { DateFormat, formatDate } from "@/foundation/format/date.format";
import { useChatRelation } from "@/services/agent-chat/chats/chat-relation";
import { type Customer, CustomerStatus } from "@/services/agent-chat/customer.types";
import { CustomerDisplayState, getVisit, toCustomerDisplayState } from "@/services/agent-chat/customers/customer-state";
import { useIsCustomerBanned } from "@/services/configuration/use-is-customer-banned";
import { CustomerActivityStatus, CustomerStatusText } from "./CustomerActivityStatus";

interface CustomerStatusLineProps {
  customer: Customer;
  lastCustomerMessageDate?: string;
  shouldUseMessagedLabel?: boolean;
}

/** One line on whether the customer can be reached now, or when they last could. */
export function CustomerStatusLine({
  customer,
  lastCustomerMessageDate,
  shouldUseMessagedLabel = false,
}: CustomerStatusLineProps) {
  const { state = CustomerStatus.Offline } = customer;
  const relation = useChatRelation(customer.chats?.[0]?.chat_id);
  const { ban } = useIsCustomerBanned(customer);

  if (ban)
    return (
      <CustomerStatusText>Banned until {formatDate(ban.expires_at, DateFormat.DateOnlyMedium)}</CustomerStatusText>
    );
  if (shouldUseMessagedLabel && lastCustomerMessageDate) {
    return <CustomerActivityStatus label="Messaged" lastActivityDateString={lastCustomerMessageDate} />;
  }
  if (relation.active) {
    const isWaiting = state === CustomerStatus.WaitingForReply;
    // Being queued wins over waiting for a reply, and any other active chat counts as chatting,
    // whatever the customer's state says.
    const label = relation.flags.isQueued ? CustomerStatus.Queued : isWaiting ? state : CustomerStatus.Chatting;
    return <CustomerStatusText>{toCustomerDisplayState(label)}</CustomerStatusText>;
  }
  const visit = getVisit(customer);
  // Takes the latest sign of the visit that is known: its end, else the opening of its last page,
  // else its start. A visit without an end that started at 12:00 and opened its last page at 12:10
  // gives 12:10.
  const lastSeen = visit?.ended_at ?? visit?.last_pages?.at(-1)?.opened_at ?? visit?.started_at;
  if (state === CustomerStatus.Offline && lastSeen) {
    return <CustomerActivityStatus label="Last seen" lastActivityDateString={lastSeen} />;
  }
  return <CustomerStatusText>{toCustomerDisplayState(state) ?? CustomerDisplayState.Offline}</CustomerStatusText>;
}
