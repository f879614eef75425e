import type { QueryCacheNotifyEvent } from "@tanstack/react-query";
import { queryClient } from "@/foundation/query/query-client.instance";
import type { ChatSummary } from "@/services/agent-chat/chat.types";
import { chatSummaryQuery } from "@/services/agent-chat/chats/chat-summaries";
import { isCustomer } from "@/services/agent-chat/chats/chat-users";
import { getCustomerEntry } from "@/services/agent-chat/customers/customer-entries";
import { customersKeys } from "@/services/agent-chat/customers/customers.keys";
import { mergedCustomerQuery } from "@/services/customer-data/merged-customers.get";

const hasKey = (key: readonly unknown[], expected: readonly unknown[]) =>
  key.length === expected.length && expected.every((element, at) => element === key[at]);

function getAffectedCustomerId(event: QueryCacheNotifyEvent): string | undefined {
  const record = getCustomerEntry(event)?.state.data;
  if (record) return record.id;
  const { queryKey, state } = event.query;
  const id = state.data?.id;
  if (typeof id !== "string") return undefined;
  if (hasKey(queryKey, mergedCustomerQuery.getKey(id))) return id;
  if (hasKey(queryKey, chatSummaryQuery.getKey(id))) return (state.data as ChatSummary).users.find(isCustomer)?.id;
  return undefined;
}

/**
 * Calls back with the id of a customer whose record, stored profile or chat summary has changed, and without an id
 * when the list of customers has. Returns a function that unsubscribes.
 */
export function subscribeToCustomerChanges(onChange: (customerId?: string) => void): () => void {
  return queryClient()
    .getQueryCache()
    .subscribe((event) => {
      if (event.type !== "removed" && (event.type !== "updated" || event.action.type !== "success")) return;
      const id = getAffectedCustomerId(event);
      if (id || hasKey(event.query.queryKey, customersKeys.customers)) onChange(id);
    });
}
