/*
 * Reads the contacts sort from the URL and remembers it in a persisted store. useContactsSortSync
 * ties the two together: it first writes a remembered sort into a URL that has none, and
 * afterwards copies the URL's sort to the store. Both sources pass through toContactsSort, so an
 * invalid value never reaches the list.
 */
import { useEffect, useMemo, useRef, useState } from "react";
import { useSearchParams } from "react-router";
import { useSearchParamsWriter } from "@/routing/search-params/use-search-params-writer";
import { CUSTOMER_SORT_KEYS, type CustomerSortKey } from "@/services/customer-data/merged-customers.types";
import { createPersistedStore } from "@/stores/persist-store";

/** Also the sort's form in the URL. */
export type ContactsSort = { sortBy: CustomerSortKey; sortOrder: "asc" | "desc" };

export const DEFAULT_CONTACTS_SORT: ContactsSort = { sortBy: "last_activity", sortOrder: "desc" };

/**
 * Accepts a sort whole or not at all: "last_activity" with the order "up" gives undefined, not a
 * sort with a default order.
 */
export function toContactsSort(key: unknown, sortOrder: unknown): ContactsSort | undefined {
  const sortBy = CUSTOMER_SORT_KEYS.find((known) => known === key);
  return sortBy && (sortOrder === "asc" || sortOrder === "desc") ? { sortBy, sortOrder } : undefined;
}

const useContactsViewStore = createPersistedStore<{ sort: ContactsSort | null }>({
  name: "ContactsView",
  create: () => ({ sort: null }),
  persisted: ["sort"],
  entryDepth: { sort: 0 },
  // What was stored may be absent or hold a key that is no longer known; either becomes null.
  merge: ({ sort }) => ({ sort: toContactsSort(sort?.sortBy, sort?.sortOrder) ?? null }),
});

/** The sort that the agent last used, if any. */
export const useRememberedContactsSort = () => useContactsViewStore(({ sort }) => sort) ?? undefined;

export function useUrlSort(): ContactsSort | undefined {
  const [params] = useSearchParams();
  const [key, order] = [params.get("sortBy"), params.get("sortOrder")];
  // The object stays the same while both strings do, which keeps the effect in useContactsSortSync
  // from running after every render.
  return useMemo(() => toContactsSort(key, order), [key, order]);
}

/** The sort in force. A list that is opened without one gets the remembered sort; from then on the URL decides. */
export function useContactsSortSync(): ContactsSort | undefined {
  const urlSort = useUrlSort();
  const write = useSearchParamsWriter();
  // Read once, without subscribing, so later changes to the store don't come back as a restored
  // sort.
  const [restored, setRestored] = useState(() => useContactsViewStore.getState().sort ?? undefined);
  // Once the URL has a sort the restored one is dropped. Otherwise it would return as soon as the
  // sort is removed from the URL.
  if (urlSort && restored) setRestored(undefined);

  // Tells a URL that hasn't received its sort yet from one that has lost it. Storing null in the
  // first case would erase the remembered sort before it could be restored.
  const hasUrlHadSort = useRef(false);
  useEffect(() => {
    hasUrlHadSort.current ||= urlSort !== undefined;
    if (hasUrlHadSort.current) useContactsViewStore.setState({ sort: urlSort ?? null });
    else if (restored) write(restored);
  }, [urlSort, restored, write]);

  return urlSort ?? restored;
}
