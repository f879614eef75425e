import type { Customer } from "@/services/agent-chat/customer.types";
import { SessionFieldKey } from "@/services/agent-chat/customers/customer-field-values";

/** The store's fields, which the cart shows. */
const HIDDEN_KEYS: (string | undefined)[] = [...Object.values(SessionFieldKey), "_ruxo_cart"];

/** The session fields in the order in which their names first occur, each with its latest value. */
export function listIntegrationEntries(fields: Customer["session_fields"] = []): [name: string, value: string][] {
  const shown = fields.filter((field) => !HIDDEN_KEYS.includes(Object.keys(field)[0]));
  // The website chooses the values, so they aren't always texts.
  return [...new Map(shown.flatMap(Object.entries))].map(([name, value]) => [name, String(value ?? "")]);
}
