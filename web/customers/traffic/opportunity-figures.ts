import { type OpportunityCartTotal, sumCartTotals } from "@/campaigns/opportunities/cart-totals";
import type { ShoppingOpportunityId } from "@/campaigns/opportunities/shopping-opportunities";
import { readCustomer } from "@/services/agent-chat/customers/customers";
import { getCartContentFromCustomer } from "@/services/agent-chat/customers/get-cart-content-from-customer";
import { useOpportunityNotificationStore } from "../opportunities/opportunity-notification-store";
import { filterTrafficCustomers } from "./filters/match-traffic-filter";
import type { FiltersOperator, TrafficFilter } from "./filters/traffic-filter";

/** What the list needs of shopping detection. */
export interface ShoppingSignals {
  buyerIds: ReadonlySet<string>;
  opportunityCounts: ReadonlyMap<ShoppingOpportunityId, number>;
  getCustomersByOpportunity: (id: ShoppingOpportunityId) => ReadonlySet<string>;
}

/** Each opportunity's figures over those of its customers who pass the filters. */
export function countFilteredOpportunities(
  signals: ShoppingSignals,
  filters: TrafficFilter[],
  operator: FiltersOperator,
) {
  const passed = new Set(filterTrafficCustomers([...signals.buyerIds], filters, operator));
  const counts = new Map<ShoppingOpportunityId, number>();
  const cartTotals = new Map<ShoppingOpportunityId, OpportunityCartTotal>();
  for (const id of signals.opportunityCounts.keys()) {
    const customerIds = [...signals.getCustomersByOpportunity(id)].filter((customerId) => passed.has(customerId));
    const carts = customerIds.map((customerId) => getCartContentFromCustomer(readCustomer(customerId)));
    const filled = carts.filter(({ itemsCount }) => itemsCount > 0);
    counts.set(id, customerIds.length);
    cartTotals.set(id, sumCartTotals(filled.map(({ cart }) => ({ totalValue: cart.total, currency: cart.currency }))));
  }
  return { counts, cartTotals };
}

interface NotificationRules {
  enabled: boolean;
  /** These are never queued, but their peaks are still recorded. */
  excludedIds: readonly ShoppingOpportunityId[];
  allowedIds?: readonly ShoppingOpportunityId[];
}

/** Queues a notification for each opportunity that has customers, and records its peak. */
export function enqueueOpportunityNotifications(
  counts: ReadonlyMap<ShoppingOpportunityId, number>,
  cartTotals: ReadonlyMap<ShoppingOpportunityId, OpportunityCartTotal>,
  { enabled, excludedIds, allowedIds }: NotificationRules,
): void {
  if (!enabled) return;
  const { enqueueNotification, updatePeakSnapshot } = useOpportunityNotificationStore.getState();
  const now = new Date().toISOString();
  for (const [id, customerCount] of counts) {
    if (customerCount === 0 || (allowedIds && !allowedIds.includes(id))) continue;
    if (!excludedIds.includes(id)) enqueueNotification(id, now);
    const cartTotal = cartTotals.get(id);
    if (cartTotal) updatePeakSnapshot(id, { ...cartTotal, customerCount });
  }
}
