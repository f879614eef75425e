/*
 * Gives the id of the first listed chat, if there is one.
 */
import type { Customer } from "../customer.types";

export const getCustomerChatId = ({ chats }: Pick<Customer, "chats">): string | undefined => chats?.[0]?.chat_id;
