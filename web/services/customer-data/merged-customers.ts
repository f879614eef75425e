import { omit } from "es-toolkit";
import { patchQuery } from "@/foundation/query/cache-writes";
import { hashQueryKey, queryClient } from "@/foundation/query/query-client.instance";
import type { Customer, CustomerChanges } from "../agent-chat/customer.types";
import { mergeCustomer } from "../agent-chat/customers/merge-customer";
import { evaluateFilters } from "./customer-filters";
import { mergedCustomersKeys } from "./merged-customers.keys";
import type { MergedCustomerListArgs, MergedCustomerListPage } from "./merged-customers.types";

type Update = (customer: Customer) => Customer;

/** The cached list pages or counts, with the arguments of their keys. */
export function findEntries<Data>(prefix: string[]) {
  const queries = queryClient().getQueryCache().findAll({ queryKey: prefix });
  return queries.map(({ queryKey, state }) => {
    const args = queryKey.at(-1) as MergedCustomerListArgs;
    // All pages of one list share their identity.
    const identity = hashQueryKey([omit(args, ["page_id", "results_per_page"])]);
    return { key: queryKey, args, identity, data: state.data as Data | undefined };
  });
}

export const holdsCustomer = (page: MergedCustomerListPage | undefined, id: string): boolean =>
  page?.customers.some((customer) => customer.id === id) ?? false;

function patchListedCustomer(id: string, update: Update, { dropsExcluded = false } = {}): void {
  for (const { key, args } of findEntries(mergedCustomersKeys.lists)) {
    patchQuery<MergedCustomerListPage>(key, (page) => {
      if (!holdsCustomer(page, id)) return page;
      const updated = page.customers.map((customer) => (customer.id === id ? update(customer) : customer));
      const customers = updated.filter(
        (customer) => !dropsExcluded || customer.id !== id || evaluateFilters(args.filters, customer) !== false,
      );
      return { ...page, customers, total: Math.max(0, page.total - (updated.length - customers.length)) };
    });
  }
}

/** Updates a merged customer's record and the lists that contain it. */
export function updateMergedCustomer(id: string, update: Update): void {
  patchQuery(mergedCustomersKeys.getCustomer(id), update);
  patchListedCustomer(id, update);
}

/** Also removes the customer from the lists that the new level excludes them from. */
export function patchListsRelationshipLevel(id: string, relationship_level: string | null): void {
  patchListedCustomer(id, (customer) => ({ ...customer, relationship_level }), { dropsExcluded: true });
}

export function patchMergedCustomer(change: CustomerChanges): void {
  updateMergedCustomer(change.id, (customer) => mergeCustomer(customer, change));
  if ("relationship_level" in change) patchListsRelationshipLevel(change.id, change.relationship_level ?? null);
}

/**
 * A change may move a customer into other lists, which only the service knows. If the service doesn't have the change
 * yet, a refetch would revert it, so the lists are only marked stale.
 */
export async function refreshMergedCustomerLists({ isSaved = true } = {}): Promise<void> {
  const refetchType = isSaved ? "active" : "none";
  await Promise.all(
    [mergedCustomersKeys.lists, mergedCustomersKeys.counts].map((queryKey) =>
      queryClient().invalidateQueries({ queryKey, refetchType }),
    ),
  );
}
