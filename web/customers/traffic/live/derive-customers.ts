import { useMemo, useSyncExternalStore } from "react";
import { readCustomerIds } from "@/services/agent-chat/customers/customers";
import { createAfterFrameBatch } from "./after-frame-batch";
import { subscribeToCustomerChanges } from "./customer-changes";

/**
 * Keeps one value for each listed customer, in the order of the list. Pushes come faster than frames, so changes are
 * applied once a frame, and only to the customers that they concern. The map is replaced only when it differs.
 */
export function deriveCustomers<Value>(derive: (customerId: string) => Value) {
  let ids: string[] = [];
  let values: ReadonlyMap<string, Value> = new Map();
  const changedIds = new Set<string>();

  function update(nextIds: string[], staleIds: Iterable<string>): boolean {
    const fresh = new Map<string, Value>();
    for (const id of staleIds) {
      if (!values.has(id)) continue;
      const value = derive(id);
      if (!Object.is(value, values.get(id))) fresh.set(id, value);
    }
    const isSameList = nextIds === ids || nextIds.length + ids.length === 0;
    if (isSameList && fresh.size === 0) return false;
    const known = new Map([...values, ...fresh]);
    values = isSameList
      ? known
      : new Map(nextIds.map((id) => [id, known.has(id) ? (known.get(id) as Value) : derive(id)]));
    ids = nextIds;
    return true;
  }
  update(readCustomerIds(), []);

  return {
    getSnapshot: () => values,
    subscribe(onChange: () => void): () => void {
      const batch = createAfterFrameBatch(() => {
        const hasChanged = update(readCustomerIds(), changedIds);
        changedIds.clear();
        if (hasChanged) onChange();
      });
      const unsubscribe = subscribeToCustomerChanges((id) => {
        if (id) changedIds.add(id);
        batch.request();
      });
      // Catches up with what has changed since the first values were derived.
      for (const id of ids) changedIds.add(id);
      batch.request();
      return () => {
        unsubscribe();
        batch.cancel();
      };
    },
  };
}

/** A new `derive` function derives every value again, so it must be stable. */
export function useDerivedCustomers<Value>(derive: (customerId: string) => Value): ReadonlyMap<string, Value> {
  const { subscribe, getSnapshot } = useMemo(() => deriveCustomers(derive), [derive]);
  return useSyncExternalStore(subscribe, getSnapshot);
}
