import { patchQueries, patchQuery } from "@/foundation/query/cache-writes";
import { queryClient } from "@/foundation/query/query-client.instance";
import type { Customer, CustomerChanges } from "../agent-chat/customer.types";
import { mergeCustomer } from "../agent-chat/customers/merge-customer";
import { mergedCustomersKeys } from "./merged-customers.keys";
import type { MergedCustomerListPage } from "./merged-customers.types";

type Update = (customer: Customer) => Customer;

/** Updates a merged customer's record and the lists that contain it. */
export function updateMergedCustomer(id: string, update: Update): void {
  patchQuery(mergedCustomersKeys.getCustomer(id), update);
  patchQueries<MergedCustomerListPage>(mergedCustomersKeys.lists, (page) => {
    if (!page.customers.some((customer) => customer.id === id)) return page;
    return { ...page, customers: page.customers.map((customer) => (customer.id === id ? update(customer) : customer)) };
  });
}

export const patchMergedCustomer = (change: CustomerChanges): void =>
  updateMergedCustomer(change.id, (customer) => mergeCustomer(customer, change));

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
