/*
 * Derives what the archive shows about the people in a chat: the names of the agents who answered,
 * and the customer with their ban state.
 */
import { useMemo } from "react";
import type { ArchivedChat } from "@/services/agent-chat/chat.types";
import { getAnsweringAgents, isCustomer } from "@/services/agent-chat/chats/chat-users";
import type { Customer } from "@/services/agent-chat/customer.types";
import { useIsCustomerBanned } from "@/services/configuration/use-is-customer-banned";
import { useMergedCustomer } from "@/services/customer-data/merged-customers.get";

/**
 * An agent without a name appears by id, so "Ann" and a nameless "a2" give "Ann, a2".
 */
export const getAgentNames = ({ users, thread }: ArchivedChat): string =>
  getAnsweringAgents(users, thread)
    .map((user) => user.name || user.id)
    .join(", ");

/** The chat's customer, with their full record once it is cached: scrolling must not send a request per row. */
export function useArchivedCustomer({ users }: ArchivedChat) {
  const user = users.find(isCustomer);
  const record = useMergedCustomer(user?.id, { enabled: false }).data;
  // The full record's fields win over the chat's own, and the type comes last so that neither can
  // change it. Without a record the chat's user is used as it is.
  const customer = useMemo(
    (): Customer | undefined => user && { ...user, ...record, type: "customer" },
    [user, record],
  );
  return { customer, isBanned: useIsCustomerBanned(customer).isBanned };
}
