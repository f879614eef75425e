/*
 * Shows the details of the customer whose id it is given, inside a column that can be closed. The
 * id leads to a customer query, and its result decides between the cards, a skeleton and an error
 * with a retry. The cards are built by a separate component, whose hooks can therefore count on
 * having a customer.
 */
import { useMemo } from "react";
import { RecentConversationsCard } from "@/customer-details/conversations/RecentConversationsCard";
import { RECENT_CONVERSATIONS_CARD } from "@/customer-details/conversations/recent-conversations";
import { TellMeAboutThisCustomerButton } from "@/customer-details/copilot/CustomerCopilot";
import { CustomerCard } from "@/customer-details/customer-card/CustomerCard";
import { useCustomerEdits } from "@/customer-details/customer-card/use-customer-edits";
import {
  useAccountPropertyCards,
  useCustomerPropertiesPanelItems,
} from "@/customer-details/fields/cards/use-customer-field-cards";
import { DetailsCardList } from "@/customer-details/panel/DetailsCardList";
import { DetailsError, DetailsSkeleton } from "@/customer-details/panel/DetailsPlaceholders";
import { getVisitCards } from "@/customer-details/visit/visit-cards";
import type { Customer } from "@/services/agent-chat/customer.types";
import { getCustomerChatId } from "@/services/agent-chat/customers/get-customer-chat-id";
import { useCustomer } from "@/services/customer-data/merged-customers.get";
import { CustomerDetailsColumn } from "../../details/CustomerDetailsColumn";

function VisitorCards({ customer }: { customer: Customer }) {
  const chatId = getCustomerChatId(customer);
  const edits = useCustomerEdits(customer, "traffic");
  const fieldCards = useCustomerPropertiesPanelItems({ customer, location: "traffic" });
  const accountCards = useAccountPropertyCards(customer);
  // `DetailsCardList` receives custom fields first, then account properties, recent conversations
  // and the cards about the visit.
  return (
    <>
      <CustomerCard
        {...edits}
        {...{ customer, chatId }}
        editable
        additionalActions={<TellMeAboutThisCustomerButton contextId={customer.id} />}
      />
      <DetailsCardList
        cards={[
          ...fieldCards,
          ...accountCards,
          { id: RECENT_CONVERSATIONS_CARD, content: <RecentConversationsCard customer={customer} /> },
          ...getVisitCards(customer),
        ]}
        section="traffic"
      />
    </>
  );
}

function VisitorDetails({ customerId }: { customerId: string }) {
  // The memo keeps the query argument the same object between renders for as long as the id stays
  // the same.
  const { customer, isLoading, refetch } = useCustomer(useMemo(() => ({ id: customerId }), [customerId]));
  // Pushes and the stored profile both say when the customer was created; the id alone is all that the URL has.
  if (customer?.created_at || customer?.visit) return <VisitorCards customer={customer} />;
  // Reached only while neither a creation time nor a visit is known. Checking for data first means
  // that loading in the background never replaces cards with a skeleton.
  if (isLoading) return <DetailsSkeleton />;
  return <DetailsError message="Couldn't load customer details." onRetry={() => void refetch()} />;
}

export function TrafficDetailsColumn({ customerId, onClose }: { customerId?: string; onClose: () => void }) {
  // The key remounts the details when another customer is chosen, so that no state carries over
  // from the previous one. Without an id the column gets no details to show.
  return (
    <CustomerDetailsColumn {...{ customerId, onClose }}>
      {customerId && <VisitorDetails key={customerId} customerId={customerId} />}
    </CustomerDetailsColumn>
  );
}
