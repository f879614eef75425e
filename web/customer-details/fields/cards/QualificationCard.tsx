/*
 * Shows the qualification fields as a card: a label with a progress count and a membership
 * indicator, then one row per definition. The fields without a value are worked out during
 * rendering, and that one list serves both the count and the check, after a save, for whether the
 * last gap was just filled. The indicator depends on the segment instead, so it can appear
 * whatever the count says.
 */
import { memo } from "react";
import { Text } from "@/design-system/text/Text";
import { resolveCustomerFieldValue } from "@/services/agent-chat/customers/customer-field-values";
import { trackLeadQualificationFormCompleted } from "@/services/analytics/custom-fields-settings.tracking";
import { evaluateSegmentNode, findMembership } from "@/services/customer-data/customer-filters";
import { usePropertyQualification } from "@/services/customer-data/fields/use-property-qualification";
import { CustomerPropertyRow } from "../CustomerPropertyRow";
import { categoryLabels } from "../definition/customer-field-texts";
import { FieldBoundary } from "./FieldBoundary";
import { FieldCard } from "./FieldCard";
import styles from "./FieldCards.module.css";
import { type FieldCardProps, QUALIFICATION_CARD_ID } from "./field-card.types";
import { QualificationDetailsTour } from "./field-guidance";
import { QualificationDateIndicator } from "./QualificationDateIndicator";

/** The fields that make a lead qualified. While the categories are switched off, it holds every field. */
export const QualificationCard = memo((props: FieldCardProps) => {
  const { customer, location, readOnly, isPendingCustomerUpdate, definitions } = props;
  const { isFlagOn, segment } = usePropertyQualification();
  // Only undefined counts as missing, so a field that resolves to 0, false or an empty string is
  // counted as filled.
  const missing = definitions.filter(
    ({ id }) => resolveCustomerFieldValue(id, customer?.customer_properties) === undefined,
  );
  // Falsy without a segment or a customer, which is why the label can read both once it has
  // checked the membership.
  const membership = segment && customer && findMembership(customer, segment.segment_id);
  const title = isFlagOn ? categoryLabels.qualification : "Customer fields";

  function handleSaved(fieldId: string, value: unknown): void {
    // Needs the list from before the save. With 3 fields and 1 missing, saving that one reports
    // completion; a later edit of it doesn't, as the list is empty by then.
    const wasLastMissing = missing.length === 1 && missing[0]?.id === fieldId;
    // A null value leaves the field unfilled, so it completes nothing.
    if (wasLastMissing && value !== null) trackLeadQualificationFormCompleted(definitions.length, location);
  }

  // With 3 fields, 1 of them missing, the progress reads 2/3. A read-only card withholds the
  // customer's id from the indicator, which disables the button for marking them as qualified.
  const label = (
    <div className={styles.label}>
      <QualificationDetailsTour isGuided={isFlagOn}>
        <Text as="div" bold>
          {title}
        </Text>
      </QualificationDetailsTour>
      {isFlagOn && customer && definitions.length > 0 && (
        <Text size="sm" className={styles.progress}>
          {`${definitions.length - missing.length}/${definitions.length}`}
        </Text>
      )}
      {membership && (
        <QualificationDateIndicator
          customerId={readOnly ? undefined : customer.id}
          isMember={membership.is_member}
          qualifiedAt={membership.updated_at}
          criteriaUpdatedAt={segment.updated_at}
          meetsCurrentCriteria={evaluateSegmentNode(segment.definition, customer)}
        />
      )}
    </div>
  );
  // The boundary around each row keeps a value that fails to render from taking the other rows
  // with it.
  return (
    <FieldCard entryPoint="qualification" card={{ id: "qualification", label, toggleAriaLabel: title }} source={props}>
      {definitions.map((definition) => (
        <FieldBoundary
          key={definition.id}
          customer={customer}
          sectionId={QUALIFICATION_CARD_ID}
          definitionId={definition.id}
        >
          <CustomerPropertyRow
            {...{ definition, customer, location, readOnly, isPendingCustomerUpdate }}
            category="lead_qualification"
            hideQualificationIndicator={!isFlagOn}
            onWriteSuccess={(value) => handleSaved(definition.id, value)}
          />
        </FieldBoundary>
      ))}
    </FieldCard>
  );
});
