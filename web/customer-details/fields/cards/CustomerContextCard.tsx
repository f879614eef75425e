/*
 * Lists the customer context fields in a `FieldCard`, one editable row for each definition. Each
 * row has a boundary of its own, so one that fails to render doesn't take the others with it.
 * `memo` skips rendering while the props are shallowly equal, so a changed customer or definitions
 * list must come as a new object.
 */
import { memo } from "react";
import { CustomerPropertyRow } from "../CustomerPropertyRow";
import { categoryLabels } from "../definition/customer-field-texts";
import { FieldBoundary } from "./FieldBoundary";
import { FieldCard } from "./FieldCard";
import { CUSTOMER_CONTEXT_CARD_ID, type FieldCardProps } from "./field-card.types";
import { KeyDetailsOnboarding } from "./field-guidance";

/** The fields that describe a customer without deciding whether they are qualified. */
export const CustomerContextCard = memo((props: FieldCardProps) => {
  const { customer, location, readOnly, isPendingCustomerUpdate, definitions } = props;
  // `FieldCard` takes all the props as its source, while the rows pick what they need. Only the
  // row at index 0 is guided by the onboarding, so reordering the definitions moves the guide to
  // another field.
  return (
    <FieldCard
      entryPoint="customer_context"
      card={{ id: "customer-context", label: categoryLabels.context }}
      source={props}
    >
      {definitions.map((definition, at) => (
        <FieldBoundary
          key={definition.id}
          customer={customer}
          sectionId={CUSTOMER_CONTEXT_CARD_ID}
          definitionId={definition.id}
        >
          <KeyDetailsOnboarding isGuided={at === 0}>
            <CustomerPropertyRow
              {...{ definition, customer, location, readOnly, isPendingCustomerUpdate }}
              category="other"
              hideQualificationIndicator
            />
          </KeyDetailsOnboarding>
        </FieldBoundary>
      ))}
    </FieldCard>
  );
});
