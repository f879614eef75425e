/*
 * Keeps a live picture of which customers match which shopping opportunity, with counts and cart
 * totals for each. On every timer tick the hook's selector reads the customer ids and hands them
 * to the aggregation, which takes one detection result per customer, groups the ids by
 * opportunity, and derives the figures from those groups. Module state holds the latest
 * aggregation, so hooks that ask with the same inputs get the same object and must not change it.
 * The state comparison decides whether a new outcome replaces the one on display.
 */
import { isEqual } from "es-toolkit";
import { useCallback, useMemo } from "react";
import { useGlobalTimer } from "@/foundation/react/use-global-timer";
import { readCustomer, readCustomerIds } from "@/services/agent-chat/customers/customers";
import { useEcommerceStatus } from "@/services/store-orders/use-sales-tracking";
import { EMPTY_CART_TOTAL, type OpportunityCartTotal, sumCartTotals } from "./cart-totals";
import { getCachedShoppingDetection } from "./detect-shopping-signals";
import type { ShoppingOpportunityId } from "./shopping-opportunities";

const DETECTION_INTERVAL = 1000;

/** An opportunity without customers is in none of the maps. */
export interface ShoppingSignalsState {
  buyerIds: Set<string>;
  opportunityCounts: Map<ShoppingOpportunityId, number>;
  opportunityCartTotals: Map<ShoppingOpportunityId, OpportunityCartTotal>;
  opportunityCustomers: Map<ShoppingOpportunityId, Set<string>>;
  /** The number of buyers, by analytics key. */
  signalCounts: Record<string, number>;
}

const createState = (): ShoppingSignalsState => ({
  buyerIds: new Set(),
  opportunityCounts: new Map(),
  opportunityCartTotals: new Map(),
  opportunityCustomers: new Map(),
  signalCounts: {},
});

/**
 * One shared object for every disabled hook: its identity never changes, so the memo at the end of
 * the hook keeps its result too.
 */
const EMPTY_STATE = createState();

export function countKeys(counters: Record<string, number>, keys: readonly string[]): void {
  // A key listed twice in one call counts twice: from no entry, `["a", "a"]` leaves `a` at 2.
  for (const key of keys) counters[key] = (counters[key] ?? 0) + 1;
}

/** Lets every caller of one tick share one aggregation. */
let last: { ids: readonly string[]; ecommerceEnabled: boolean; time: string; state: ShoppingSignalsState } | undefined;

export function aggregateShoppingSignals(
  ids: readonly string[],
  ecommerceEnabled: boolean,
  time: string,
): ShoppingSignalsState {
  // The ids are compared by reference, not by content, so an equal but newly built array is
  // aggregated again.
  if (last?.ids === ids && last.ecommerceEnabled === ecommerceEnabled && last.time === time) return last.state;
  const state = createState();
  // An unparsable time gives NaN, which `||` turns into infinity, so `now` is never NaN.
  const now = Date.parse(time) || Number.POSITIVE_INFINITY;
  const carts = new Map<string, OpportunityCartTotal>();
  for (const id of ids) {
    const customer = readCustomer(id);
    if (!customer) continue;
    const { result, cartInfo } = getCachedShoppingDetection(customer, ecommerceEnabled, time, now);
    // Without cart info a customer is left out entirely: not a buyer, in no opportunity, and in no
    // signal count.
    if (!cartInfo) continue;
    state.buyerIds.add(id);
    // The shared empty total is recognised by identity. Its customer still counts as a buyer and
    // can match opportunities, but adds no cart to the sums.
    if (cartInfo !== EMPTY_CART_TOTAL) carts.set(id, cartInfo);
    for (const opportunityId of result.matchedOpportunities) {
      const customers = state.opportunityCustomers.get(opportunityId) ?? new Set();
      state.opportunityCustomers.set(opportunityId, customers.add(id));
    }
    countKeys(state.signalCounts, result.matchedAnalyticsKeys);
  }
  for (const [opportunityId, customers] of state.opportunityCustomers) {
    state.opportunityCounts.set(opportunityId, customers.size);
    // Customers without a stored cart flatten to nothing. With three customers of whom one has no
    // cart, the count is 3 but two totals are summed.
    state.opportunityCartTotals.set(opportunityId, sumCartTotals([...customers].flatMap((id) => carts.get(id) ?? [])));
  }
  last = { ids, ecommerceEnabled, time, state };
  return state;
}

// `isEqual` compares sets in quadratic time.
const hasSameMembers = (a: Set<string>, b: Set<string> | undefined) =>
  a.size === b?.size && [...a].every((id) => b.has(id));

/** The buyers and the counts follow from the customers of each opportunity. */
const isSameState = (a: ShoppingSignalsState, b: ShoppingSignalsState) =>
  isEqual(a.signalCounts, b.signalCounts) &&
  isEqual(a.opportunityCartTotals, b.opportunityCartTotals) &&
  [...a.opportunityCustomers].every(([id, customers]) => hasSameMembers(customers, b.opportunityCustomers.get(id)));

/** Sorts the visitors into opportunities once a second, and re-renders only when the outcome differs. */
export function useCustomersWithShoppingSignals({ enabled = false } = {}) {
  const ecommerceEnabled = useEcommerceStatus({ enabled }).data?.enabled ?? false;
  const select = useCallback(
    (time: string) => (enabled ? aggregateShoppingSignals(readCustomerIds(), ecommerceEnabled, time) : EMPTY_STATE),
    [enabled, ecommerceEnabled],
  );
  const state = useGlobalTimer(select, enabled ? DETECTION_INTERVAL : null, isSameState);
  return useMemo(() => {
    const { opportunityCustomers, ...figures } = state;
    // An unmatched opportunity gets a fresh empty set on each call, so its result is not a stable
    // dependency.
    const getCustomersByOpportunity = (id: ShoppingOpportunityId) => opportunityCustomers.get(id) ?? new Set<string>();
    return { ...figures, getCustomersByOpportunity };
  }, [state]);
}
