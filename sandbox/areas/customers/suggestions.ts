/*
 * Scans a message for an email address and a phone number. Each one found is written to the
 * customer, pushed to the clients and followed by an update of the segments.
 */
import { IS_AUTO_ENRICHMENT_ENABLED } from "@/services/configuration/properties/property-names";
import type { Backend } from "../../core/backend";
import { updateSegments } from "./segments";

const PATTERNS = [
  ["email", /[\w.+-]{1,64}@[\w-]+(\.[\w-]+)+/],
  ["phone_number", /\+\d[\d ]{7,17}\d/],
] as const;

/** Suggests the contact details in a customer's message for their empty fields, or saves them if the business wants. */
export function collectContactDetails(backend: Backend, customerId: string, text: string): void {
  const { workspace, pushes } = backend;
  const customer = workspace.customers.get(customerId);
  const isAutomatic = Object.values(workspace.licenseProperties).some(
    (values?: Record<string, unknown>) => values?.[IS_AUTO_ENRICHMENT_ENABLED],
  );
  for (const [field, pattern] of PATTERNS) {
    // Only the first match counts; "+1 555 010 0199" is saved as "+15550100199".
    const value = text.match(pattern)?.[0].replaceAll(" ", "");
    // Only the real field blocks a change, so a later message can replace an earlier suggestion.
    if (!customer || !value || customer[field]) continue;
    const changes = { [isAutomatic ? field : `suggested_${field}`]: value };
    Object.assign(customer, changes);
    pushes.send("customer_updated", { id: customerId, ...changes });
    updateSegments(backend, customer);
  }
}
