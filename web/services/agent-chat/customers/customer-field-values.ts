import type { Customer } from "../customer.types";

/** The session fields in which a store describes the visitor's cart. */
export const SessionFieldKey = {
  CCAStoreID: "cca_store_id",
  CCAPlatform: "cca_platform",
  CCACartContent: "cca_cart_content",
} as const;

/** Websites send session fields both as `{key, value}` pairs and as plain objects. @public */
export function getSessionFieldValue(fields: Record<string, unknown>[] | undefined, key: string): unknown {
  for (const entry of fields ?? []) {
    if (entry.key === key && "value" in entry) return entry.value;
    const value = Object.hasOwn(entry, key) ? entry[key] : undefined;
    if (value !== null && value !== undefined) return String(value);
  }
  return undefined;
}

type FieldValues = Customer["customer_properties"];

/** A custom field's value. Zero and false are values; the empty text isn't. */
export function resolveCustomerFieldValue(definitionId: string | undefined, values: FieldValues): unknown {
  const value = definitionId ? values?.[definitionId]?.value : undefined;
  return value === null || value === "" ? undefined : value;
}

export function resolveCustomerFieldValueText(definitionId: string | undefined, values: FieldValues) {
  const value = resolveCustomerFieldValue(definitionId, values);
  return value === undefined ? undefined : String(value);
}
