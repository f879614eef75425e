/*
 * Previews the details panel with one card per field category, each holding a sample row for the
 * field. The parent owns the chosen category, and the card of that category is the open one.
 * Opening a card reports its category to the parent, which answers with a new `category` prop. The
 * local state only remembers that the user closed a card.
 */
import { useState } from "react";
import { DetailsCard } from "@/design-system/details-card/DetailsCard";
import { formatRelativeTime } from "@/foundation/format/relative-time";
import type { Customer } from "@/services/agent-chat/customer.types";
import { customerNameOrFallback } from "@/services/agent-chat/customers/customer-name";
import { getLastSeenDate, getVisit } from "@/services/agent-chat/customers/customer-state";
import { CustomerFieldCategory } from "@/services/customer-data/fields/use-customer-field-category";
import { categoryLabels } from "./customer-field-texts";
import { DetailsMiniature, MiniatureRow, SAMPLE_CUSTOMER_NAME } from "./DetailsMiniature";

const PLACEHOLDER_CUSTOMER = { name: SAMPLE_CUSTOMER_NAME, statusLine: "Last seen 22h ago", isOnline: true };

/**
 * Only `online === true` counts as online; a missing value is treated as offline. An offline
 * customer without a last seen date gets the plain text "Offline".
 */
function describeCustomer(customer: Customer) {
  const lastSeen = getLastSeenDate(getVisit(customer));
  const offlineLine = lastSeen ? `Last seen ${formatRelativeTime(lastSeen)}` : "Offline";
  const isOnline = customer.online === true;
  return {
    name: customerNameOrFallback(customer.name),
    avatar: customer.avatar,
    isOnline,
    statusLine: isOnline ? "Online" : offlineLine,
  };
}

interface CustomerFieldCategoryPreviewProps {
  category: CustomerFieldCategory;
  fieldName: string;
  customer?: Customer;
  /**
   * Makes only the qualification card inert; the customer context card stays usable.
   */
  qualificationDisabled?: boolean;
  /** Hides it from assistive technology and makes it inert. */
  decorative?: boolean;
  /** Called with the category whose card the user opened. */
  onCategoryChange?: (category: CustomerFieldCategory) => void;
}

/** Shows in which card of the details panel a field will appear. */
export function CustomerFieldCategoryPreview({
  category,
  fieldName,
  customer,
  qualificationDisabled = false,
  decorative = false,
  onCategoryChange,
}: CustomerFieldCategoryPreviewProps) {
  // The category whose card was closed by hand. While it is set, no card is open.
  const [closedCategory, setClosedCategory] = useState<CustomerFieldCategory>();
  // Setting state during render makes React render again before it shows anything, and the
  // condition is false by then, so it doesn't loop. Suppose the qualification card was closed and
  // the parent then switches to the customer context: the memory is cleared and the context card
  // opens. Without this line both cards would stay shut.
  if (closedCategory && closedCategory !== category) setClosedCategory(undefined);

  function renderCard(own: CustomerFieldCategory, label: string) {
    const isQualification = own === CustomerFieldCategory.Qualification;
    // Clearing the memory is what reopens the card of the current category, as `category` doesn't
    // change in that case. For the other card, the parent has to adopt the reported category
    // before it opens.
    function open(): void {
      setClosedCategory(undefined);
      onCategoryChange?.(own);
    }
    return (
      <div inert={isQualification && qualificationDisabled}>
        <DetailsCard
          label={label}
          withDivider={isQualification}
          isOpen={own === category && !closedCategory}
          onOpen={open}
          onClose={() => setClosedCategory(own)}
        >
          <MiniatureRow fieldName={fieldName} isQualification={isQualification} />
        </DetailsCard>
      </div>
    );
  }

  return (
    <DetailsMiniature
      customer={customer ? describeCustomer(customer) : PLACEHOLDER_CUSTOMER}
      {...(decorative
        ? { "aria-hidden": true, inert: true }
        : { role: "group", "aria-label": "Customer details preview" })}
    >
      {renderCard(CustomerFieldCategory.Qualification, categoryLabels.qualification)}
      {renderCard(CustomerFieldCategory.CustomerContext, categoryLabels.context)}
    </DetailsMiniature>
  );
}
