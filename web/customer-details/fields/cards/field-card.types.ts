import type { Customer } from "@/services/agent-chat/customer.types";
import type { CustomerPropertyDefinition } from "@/services/customer-data/customer-properties.types";
import type { CustomerPropertyLocation } from "@/services/customer-data/customers.update";

export const QUALIFICATION_CARD_ID = "customFields";
export const CUSTOMER_CONTEXT_CARD_ID = "customerContext";

/** Whose fields a card shows, and where. */
export interface FieldCardSource {
  /** Without one, the fields are listed without values and can't be filled in. */
  customer: Customer | undefined;
  location: CustomerPropertyLocation;
  isPendingCustomerUpdate?: boolean;
  readOnly?: boolean;
  /** For the preview in the dialog that adds a field; the customer by default. */
  previewCustomer?: Customer;
}

export interface FieldCardProps extends FieldCardSource {
  definitions: CustomerPropertyDefinition[];
  /** The viewer may add fields. */
  canManage: boolean;
}
