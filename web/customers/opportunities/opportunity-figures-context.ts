import { createContext, useContext } from "react";
import type { OpportunityCartTotal } from "@/campaigns/opportunities/cart-totals";
import type { ShoppingOpportunityId } from "@/campaigns/opportunities/shopping-opportunities";

export type OpportunityCounts = ReadonlyMap<ShoppingOpportunityId, number>;
export type OpportunityCartTotals = ReadonlyMap<ShoppingOpportunityId, OpportunityCartTotal>;

export interface OpportunityFigures {
  hasBuyers: boolean;
  /** The customers or the store's status are still loading. */
  isLoading: boolean;
  opportunityCounts: OpportunityCounts;
  opportunityCartTotals: OpportunityCartTotals;
  /** Over the customers who pass the list's filters. Empty while no cohort is selected. */
  filteredOpportunityCounts: OpportunityCounts;
  filteredOpportunityCartTotals: OpportunityCartTotals;
}

/** Apart from the rest of the traffic data, so that a changing count doesn't re-render the table. */
export const OpportunityFiguresContext = createContext<OpportunityFigures | null>(null);

export function useOpportunityFigures(): OpportunityFigures {
  const figures = useContext(OpportunityFiguresContext);
  if (!figures) throw new Error("useOpportunityFigures must be used within a TrafficDataProvider");
  return figures;
}

export const useLiveCount = (id: ShoppingOpportunityId): number =>
  useOpportunityFigures().opportunityCounts.get(id) ?? 0;
