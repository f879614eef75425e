import { groupBy, maxBy, sumBy } from "es-toolkit";

export interface OpportunityCartTotal {
  /** In the currency's main unit. */
  totalValue: number;
  currency: string;
}

export const EMPTY_CART_TOTAL: OpportunityCartTotal = { totalValue: 0, currency: "USD" };

/** Adds up the carts in the currency that most of them have, since different currencies have no sum. */
export function sumCartTotals(carts: OpportunityCartTotal[]): OpportunityCartTotal {
  const commonest = maxBy(Object.entries(groupBy(carts, (cart) => cart.currency)), ([, group]) => group.length);
  if (!commonest) return EMPTY_CART_TOTAL;
  return { currency: commonest[0], totalValue: sumBy(commonest[1], (cart) => cart.totalValue) };
}
