/*
 * Queries pages and counts of the customers that match a filter. A page is unwrapped, normalized
 * record by record and then adjusted before it enters the cache: customers known to have left are
 * dropped, and those predicted to have joined are added. Counts are cached as the service sends
 * them.
 */
import { queryOptions, useQuery } from "@tanstack/react-query";
import { unwrap } from "@/foundation/http/api-client";
import { logError } from "@/foundation/observability/log-error";
import type { HookOptions } from "@/foundation/query/resource";
import type { Customer } from "../agent-chat/customer.types";
import { evaluateFilters, withDefaultGroup } from "./customer-filters";
import { customerDataClient } from "./merged-customers.instance";
import { mergedCustomersKeys } from "./merged-customers.keys";
import type {
  MergedCustomer,
  MergedCustomerCount,
  MergedCustomerCountArgs,
  MergedCustomerListArgs,
  MergedCustomerListPage,
} from "./merged-customers.types";
import { normalizeMergedCustomer } from "./normalize-merged-customer";
import { predictedCustomers } from "./predicted-memberships";
import { acceptsNewMembers, withKnownMemberships } from "./segment-memberships";

/** No push reports that a visitor has become a contact, and each search leaves its own pages in the cache. */
const LIFETIME = { staleTime: 30_000, gcTime: 5 * 60_000, refetchOnWindowFocus: true };

/**
 * `flatMap` drops the empty array, so a record that is malformed or has no id costs its own row
 * and not the whole page.
 */
function normalizeOrSkip(record: MergedCustomer): Customer | [] {
  try {
    return normalizeMergedCustomer(record) ?? [];
  } catch (error) {
    logError("Failed to normalize customer:", error, { extra: { customerId: record.customer_id } });
    return [];
  }
}

/** The service recomputes its lists late, so a page is corrected by what this client has changed meanwhile. */
export function adjustFetchedListPage(page: MergedCustomerListPage, args: MergedCustomerListArgs) {
  // A filter that can't be decided gives undefined and keeps the customer. Only a definite false
  // drops one.
  const kept = page.customers.filter(
    (customer) => evaluateFilters(args.filters, withKnownMemberships(customer)) !== false,
  );
  // Dropping 2 customers from a page with a total of 40 gives 38.
  const total = Math.max(0, page.total - (page.customers.length - kept.length));
  if (!acceptsNewMembers(args)) return { ...page, customers: kept, total };
  // Joining takes a definite true, since a wrong guess would show a customer whom the service
  // never listed.
  const joined = [...predictedCustomers().values()].filter(
    (customer) => evaluateFilters(args.filters, customer) === true && !kept.some(({ id }) => id === customer.id),
  );
  const customers = [...kept, ...joined];
  return { ...page, customers, total: Math.max(total, customers.length) };
}

export function mergedCustomerListQuery(listArgs: MergedCustomerListArgs) {
  // The key, the request and the adjustment share these arguments, so a page is cached under the
  // filters it was judged by.
  const args = { ...listArgs, filters: withDefaultGroup(listArgs.filters) };
  return queryOptions({
    ...LIFETIME,
    queryKey: mergedCustomersKeys.getList(args),
    async queryFn(): Promise<MergedCustomerListPage> {
      const page = await unwrap(customerDataClient().list(args));
      return adjustFetchedListPage({ ...page, customers: page.customers.flatMap(normalizeOrSkip) }, args);
    },
  });
}

export const useMergedCustomerList = (args: MergedCustomerListArgs, options?: HookOptions<MergedCustomerListPage>) =>
  useQuery({ ...mergedCustomerListQuery(args), ...options });

export function useMergedCustomerCount(
  { filters }: MergedCustomerCountArgs,
  options?: HookOptions<MergedCustomerCount>,
) {
  const args = { filters: withDefaultGroup(filters) };
  return useQuery({
    ...LIFETIME,
    queryKey: mergedCustomersKeys.getCount(args),
    queryFn: () => unwrap(customerDataClient().count(args)),
    ...options,
  });
}
