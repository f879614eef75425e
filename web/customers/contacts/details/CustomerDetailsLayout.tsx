/*
 * Fills the details column with the cards of the current customer, or with a placeholder while
 * there is none. The customer is chosen by the list state, not by the id in the URL, and
 * CustomerDetailsTab turns that state into cards, a skeleton, an error or a note. Closing the
 * column is a navigation, after which the route no longer renders these details.
 */
import { useNavigate } from "react-router";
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
import { VisitInfoCard } from "@/customer-details/visit/VisitInfoCard";
import type { Customer } from "@/services/agent-chat/customer.types";
import { useCustomer } from "@/services/customer-data/merged-customers.get";
import { useEcommerceStatus } from "@/services/store-orders/use-sales-tracking";
import { CustomerDetailsColumn } from "../../details/CustomerDetailsColumn";
import { useCustomerList } from "../customer-list-context";
import { useBuildCustomerDetailUrl } from "../use-build-customer-detail-url";
import styles from "./ContactCards.module.css";
import { CustomerMarketingOptIns, CustomerOrdersCard, PresentSince } from "./contact-cards";

/**
 * Mounted only with a loaded customer, so the hooks and cards here needn't handle a missing one.
 */
function ContactCards({ customer }: { customer: Customer }) {
  const edits = useCustomerEdits(customer, "customers");
  // Undefined until the store status is known, so the orders card has no content before then. Its
  // entry remains in the list below, which keeps the order of the cards fixed.
  const hasStore = useEcommerceStatus().data?.enabled;
  const fieldCards = useCustomerPropertiesPanelItems({ customer, location: "customers" });
  const accountCards = useAccountPropertyCards(customer);
  return (
    <>
      <CustomerCard
        {...edits}
        customer={customer}
        editable
        canAcceptSuggestions
        additionalDetails={<PresentSince created={customer.created_at} />}
        additionalActions={<TellMeAboutThisCustomerButton contextId={customer.id} />}
      />
      <DetailsCardList
        section="customers"
        cards={[
          { id: "orders", content: hasStore && <CustomerOrdersCard customer={customer} /> },
          ...fieldCards,
          { id: "marketingOptIns", content: <CustomerMarketingOptIns customerId={customer.id} /> },
          ...accountCards,
          { id: RECENT_CONVERSATIONS_CARD, content: <RecentConversationsCard customer={customer} /> },
          { id: "visitInfo", content: <VisitInfoCard customer={customer} label="Last visit" /> },
        ]}
      />
    </>
  );
}

/**
 * The order of the checks matters. A customer at hand wins over everything, so a failed refresh
 * doesn't take the cards away, and an error is shown only when nothing is being resolved any more.
 */
function CustomerDetailsTab({ customer }: { customer: Customer | undefined }) {
  const { isCustomerResolving, retryCurrentCustomer } = useCustomerList();
  // The key remounts the cards for another customer, so unfinished edits and other local state
  // can't carry over to the wrong person.
  if (customer) return <ContactCards key={customer.id} customer={customer} />;
  if (isCustomerResolving) return <DetailsSkeleton />;
  // A retry function exists only where trying again makes sense; without one the customer counts
  // as not found.
  if (retryCurrentCustomer)
    return <DetailsError message="Couldn't load customer details." onRetry={retryCurrentCustomer} />;
  return <div className={styles.missing}>Customer not found</div>;
}

/** The details column beside the contacts list. `customerId` is the URL's, which may differ from the contact's own. */
export function CustomerDetailsLayout({ customerId }: { customerId: string }) {
  // Starts from the list's current customer, which is how a URL with a chat customer's id can show
  // the contact with the same e-mail address.
  const { customer } = useCustomer(useCustomerList().currentCustomer);
  const navigate = useNavigate();
  const buildUrl = useBuildCustomerDetailUrl();
  // Uses the contact's own id as soon as it is known and the URL's until then. With "visitor" in
  // the URL, the column changes to the id of the matching contact once that has loaded.
  return (
    <CustomerDetailsColumn
      customerId={customer?.id ?? customerId}
      onClose={() => void navigate(buildUrl({ customerId: "" }))}
    >
      <CustomerDetailsTab customer={customer} />
    </CustomerDetailsColumn>
  );
}
