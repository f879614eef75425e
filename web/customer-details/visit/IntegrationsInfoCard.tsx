/*
 * Lists the customer's integration fields in one card, a row for each name. listIntegrationEntries
 * selects and merges the fields beforehand, so the rows only display texts, and without entries
 * there is no card.
 */
import { OverflowTooltipText } from "@/design-system/tooltip/OverflowTooltipText";
import type { Customer } from "@/services/agent-chat/customer.types";
import { DetailsRow } from "../panel/DetailsRow";
import { DraggableDetailsCard } from "../panel/DraggableDetailsCard";
import { CopyValueButton } from "./CopyValueButton";
import { listIntegrationEntries } from "./integration-entries";

/**
 * An empty value keeps its row but gets no copy button, as there would be nothing to copy.
 */
function IntegrationsDataRow({ fieldKey, fieldValue }: { fieldKey: string; fieldValue: string }) {
  return (
    <DetailsRow label={fieldKey} isCustomLabel>
      <OverflowTooltipText text={fieldValue} tooltip={{ kind: "invert" }} />
      {fieldValue && <CopyValueButton value={fieldValue} label="Copy value" attribute="integrations_data" />}
    </DetailsRow>
  );
}

/** The session fields that the website and its integrations have attached to the customer. */
export function IntegrationsInfoCard({ customer }: { customer: Customer }) {
  const entries = listIntegrationEntries(customer.session_fields);
  if (entries.length === 0) return null;
  // The key includes the customer's ID, so a row isn't reused for another customer who has a field
  // of the same name.
  return (
    <DraggableDetailsCard label="Integrations info">
      {entries.map(([fieldKey, fieldValue]) => (
        <IntegrationsDataRow key={`${customer.id} ${fieldKey}`} {...{ fieldKey, fieldValue }} />
      ))}
    </DraggableDetailsCard>
  );
}
