import { pick } from "es-toolkit";
import { patchArchivedUser } from "./archives";
import { patchChatUser } from "./chat-records";
import { patchSummaryUser } from "./chat-summaries";
import type { Customer } from "./customer.types";
import { setCustomerData } from "./customers";

/** Shows an edited customer wherever the chats name them: the record with its changes, and the changes alone. */
export function applyCustomerUpdate(customer: Customer, update: Partial<Customer>, chatId?: string): void {
  setCustomerData(customer, { shouldCreate: true });
  if ("name" in update && chatId) {
    patchChatUser(chatId, customer.id, { name: update.name });
    patchSummaryUser(chatId, customer.id, { name: update.name });
  }
  const contact = pick(update, ["name", "email"]);
  if (Object.keys(contact).length > 0) patchArchivedUser(customer.id, contact);
}
