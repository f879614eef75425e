import { patchQuery } from "@/foundation/query/cache-writes";
import { queryClient } from "@/foundation/query/query-client.instance";
import { getCustomerEntry } from "./customer-entries";
import type { CustomerWebsite } from "./customers";
import { customersKeys } from "./customers.keys";

function removeFromLists(ids: Set<string>): void {
  patchQuery<string[]>(customersKeys.customers, (list) => list.filter((id) => !ids.has(id)));
  patchQuery<CustomerWebsite[]>(customersKeys.customersWebsites, (list) => list.filter(({ id }) => !ids.has(id)));
}

/**
 * Reports evicted customers, batched per task, and removes them from the lists. Entries that were only rebuilt exist
 * again when the task ends and aren't reported.
 */
export function subscribeToCustomerRemovals(onRemoved: (ids: string[]) => void): () => void {
  const cache = queryClient().getQueryCache();
  let removed = new Map<string, string>();

  function announce(): void {
    const ids = [...removed].flatMap(([hash, id]) => (cache.get(hash) ? [] : id));
    removed = new Map();
    if (ids.length === 0) return;
    removeFromLists(new Set(ids));
    onRemoved(ids);
  }

  return cache.subscribe((event) => {
    const id = event.type === "removed" && getCustomerEntry(event)?.state.data?.id;
    if (!id) return;
    if (removed.size === 0) queueMicrotask(announce);
    removed.set(event.query.queryHash, id);
  });
}
