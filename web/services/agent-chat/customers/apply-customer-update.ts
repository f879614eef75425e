import { pick } from "es-toolkit";
import { patchMergedCustomer, refreshMergedCustomerLists } from "../../customer-data/merged-customers";
import { patchArchivedUser } from "../chats/archives";
import { patchChatUser } from "../chats/chat-records";
import { patchSummaryUser } from "../chats/chat-summaries";
import type { Customer } from "../customer.types";
import { setCustomerData } from "./customers";

/**
 * Applies a customer edit to every cache, possibly before the service has it. Takes both the updated record and the
 * changes alone.
 */
export function applyCustomerUpdate(customer: Customer, update: Partial<Customer>, chatId?: string): void {
  setCustomerData(customer, { shouldCreate: true });
  if ("name" in update && chatId) {
    patchChatUser(chatId, customer.id, { name: update.name });
    patchSummaryUser(chatId, customer.id, { name: update.name });
  }
  const contact = pick(update, ["name", "email"]);
  if (Object.keys(contact).length > 0) patchArchivedUser(customer.id, contact);
  patchMergedCustomer({ ...update, id: customer.id });
  void refreshMergedCustomerLists({ isSaved: false });
}
