import { hashQueryKey, queryClient } from "@/foundation/query/query-client.instance";
import type { Customer } from "../customer.types";
import { customersKeys, PUSH_FED } from "./customers.keys";

const COLLECTION_TIMES = { infinity: Number.POSITIVE_INFINITY, "5_minutes": 5 * 60_000 };
export type CustomerCacheLifetime = keyof typeof COLLECTION_TIMES;

/** When the customer's visit ended, in milliseconds; undefined while it lasts or if the time is invalid. */
export function getVisitEnd({ visit, last_visit }: Customer): number | undefined {
  return Date.parse((visit ?? last_visit)?.ended_at ?? "") || undefined;
}

/**
 * Sets how long a customer record stays cached without observers. Visitors are skipped: the expiry scheduler evicts
 * them.
 */
export function setCustomerCacheLifetime(id: string | undefined, lifetime: CustomerCacheLifetime): void {
  const cache = queryClient().getQueryCache();
  const query = cache.get<Customer>(hashQueryKey(customersKeys.getCustomer(id ?? null)));
  const customer = query?.state.data;
  if (!query || !customer) return;
  if (lifetime === "5_minutes" && (customer.online || (customer.online === false && getVisitEnd(customer)))) return;
  const gcTime = COLLECTION_TIMES[lifetime];
  if (query.gcTime === gcTime) return;

  // A query's `gcTime` can only grow, so replace the query with a copy that takes over its observers.
  const { queryKey, queryHash, observers } = query;
  const state = { ...query.state, dataUpdatedAt: Date.now() };
  const readers = [...observers];
  cache.remove(query);
  cache.build(queryClient(), { ...PUSH_FED, gcTime, queryKey, queryHash }, state);
  for (const reader of readers) reader.setOptions(reader.options);
}
