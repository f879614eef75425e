import { hashQueryKey, queryClient } from "@/foundation/query/query-client.instance";
import type { Customer } from "../customer.types";
import { customersKeys, PUSH_FED } from "./customers.keys";

const COLLECTION_TIMES = { infinity: Number.POSITIVE_INFINITY, "5_minutes": 5 * 60_000 };
export type CustomerCacheLifetime = keyof typeof COLLECTION_TIMES;

/** When the customer's visit ended, in milliseconds; nothing while it goes on or when the time can't be read. */
export function getVisitEnd({ visit, last_visit }: Customer): number | undefined {
  return Date.parse((visit ?? last_visit)?.ended_at ?? "") || undefined;
}

/**
 * Says how long a customer's record stays once no screen shows it. Records of visitors aren't touched: they go some
 * time after the visitor.
 */
export function setCustomerCacheLifetime(id: string | undefined, lifetime: CustomerCacheLifetime): void {
  const cache = queryClient().getQueryCache();
  const query = cache.get<Customer>(hashQueryKey(customersKeys.getCustomer(id ?? null)));
  const customer = query?.state.data;
  if (!query || !customer) return;
  if (lifetime === "5_minutes" && (customer.online || (customer.online === false && getVisitEnd(customer)))) return;
  const gcTime = COLLECTION_TIMES[lifetime];
  if (query.gcTime === gcTime) return;

  // An entry's time can only grow, so the entry makes way for one like it, which takes over its readers.
  const { queryKey, queryHash, observers } = query;
  const state = { ...query.state, dataUpdatedAt: Date.now() };
  const readers = [...observers];
  cache.remove(query);
  cache.build(queryClient(), { ...PUSH_FED, gcTime, queryKey, queryHash }, state);
  for (const reader of readers) reader.setOptions(reader.options);
}
