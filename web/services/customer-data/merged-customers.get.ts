import { uniqBy } from "es-toolkit";
import { useMemo } from "react";
import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import type { Customer } from "../agent-chat/customer.types";
import { useRealTimeCustomer } from "../agent-chat/customers/customers";
import { customerDataClient } from "./merged-customers.instance";
import { mergedCustomersKeys } from "./merged-customers.keys";
import { normalizeMergedCustomer } from "./normalize-merged-customer";

export const VIP_LEVEL = "vip";

/** Fails with a `CDPApiError` of type `NotFound` for an id that the service doesn't know. */
export const mergedCustomerQuery = createEntityQuery<Customer>({
  getKey: mergedCustomersKeys.getCustomer,
  async fetch(customer_id) {
    const customer = normalizeMergedCustomer(await unwrap(customerDataClient().get({ customer_id })));
    if (!customer) throw new Error(`The record of customer ${customer_id} has no id`);
    return customer;
  },
  freshness: "pushed",
});

/** No push reports a customer's figures, and an agent meets hundreds of customers a day. */
const LIFETIME = { staleTime: 60_000, gcTime: 5 * 60_000 };

/** The customer-data record of a customer. Without an id nothing is fetched. */
export const useMergedCustomer = (id: string | undefined, { enabled = true } = {}) =>
  mergedCustomerQuery.useQuery(id ?? "", { ...LIFETIME, enabled: enabled && Boolean(id) });

export const getCachedMergedCustomer = mergedCustomerQuery.read;

/**
 * All that is known about a customer: what the caller has (such as a chat's user), under the stored record, under what
 * pushes report while the customer is on the website.
 */
export function useCustomer(known: Customer | undefined) {
  const { data: stored, isLoading, error, refetch } = useMergedCustomer(known?.id);
  const live = useRealTimeCustomer(known?.id ?? "");
  const customer = useMemo(() => {
    if (!known) return undefined;
    const threads_count = live?.statistics?.threads_count ?? stored?.statistics?.threads_count;
    const statistics = { ...known.statistics, ...live?.statistics, ...stored?.statistics };
    if (threads_count !== undefined) statistics.threads_count = threads_count;
    // Pushes may have reported only the orders of this visit.
    const orders = uniqBy(
      [live, stored, known].flatMap((one) => one?.orders ?? []),
      ({ order_id }) => order_id,
    );
    // A live record may hold only the fields that have changed since the page loaded.
    const customer_properties = { ...(stored ?? known).customer_properties, ...live?.customer_properties };
    const avatar = live?.avatar ?? stored?.avatar ?? known.avatar;
    return { ...known, ...stored, ...live, avatar, statistics, customer_properties, orders };
  }, [known, stored, live]);
  // A record that was read earlier stays on screen when a service is down.
  return { customer, isLoading, error: stored ? null : error, refetch };
}

/** Judges the cached record if there is one, even when that has no level. */
export function isCustomerVip(id: string | undefined, fallbackLevel?: string | null): boolean {
  const cached = id ? getCachedMergedCustomer(id) : undefined;
  return (cached ? cached.relationship_level : fallbackLevel) === VIP_LEVEL;
}

/** Judges the given level; with `fetch`, that of the customer's record once it has loaded. */
export function useIsCustomerVip(id: string | undefined, level?: string | null, { fetch = false } = {}): boolean {
  const { data } = useMergedCustomer(fetch ? id : undefined);
  return (data ? data.relationship_level : level) === VIP_LEVEL;
}
