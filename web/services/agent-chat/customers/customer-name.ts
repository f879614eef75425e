import { cutName } from "@/foundation/format/ease-layout";
import type { Chat, ChatSummary } from "../chat.types";
import { isCustomer } from "../chats/chat-users";
import type { Customer } from "../customer.types";

/** The display name of a customer who may have none. */
export const customerNameOrFallback = (name: string | null | undefined): string => cutName(name?.trim()) || "Customer";

export function getCustomerName({ users }: Pick<Chat | ChatSummary, "users">): string {
  return customerNameOrFallback(users.find(isCustomer)?.name);
}

/** A visitor without a name is known by their IP address. */
export function extractCustomerName({
  name,
  visit,
  last_visit,
}: Pick<Customer, "name" | "visit" | "last_visit">): string {
  return customerNameOrFallback(name || (visit ?? last_visit)?.ip);
}
