import { pick } from "es-toolkit";
import { patchMergedCustomer, refreshMergedCustomerLists } from "../../customer-data/merged-customers";
import { patchUserInChats } from "../chats/chat-records";
import type { Customer } from "../customer.types";
import { setCustomerData } from "./customers";

/**
 * Applies a customer edit to every cache, possibly before the service has it. Takes both the updated record and the
 * changes alone.
 */
export function applyCustomerUpdate(customer: Customer, update: Partial<Customer>): void {
  setCustomerData(customer, { shouldCreate: true });
  const asUser = pick(update, ["name", "email", "relationship_level"]);
  if (Object.keys(asUser).length > 0) patchUserInChats(customer.id, asUser);
  patchMergedCustomer({ ...update, id: customer.id });
  void refreshMergedCustomerLists({ isSaved: false });
}
