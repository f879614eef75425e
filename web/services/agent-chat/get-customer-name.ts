/*
 * Names a chat after the first customer among its users; customerNameOrFallback handles a missing
 * one.
 */
import type { Chat, ChatSummary } from "./chat.types";
import { isCustomer } from "./chat-users";
import { customerNameOrFallback } from "./customer-name";

export function getCustomerName({ users }: Pick<Chat | ChatSummary, "users">): string {
  return customerNameOrFallback(users.find(isCustomer)?.name);
}
