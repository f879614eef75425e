/*
 * Connects detected shopping opportunities to the customers list and its panel. One hook reads
 * which opportunities the list is narrowed to; the other reports buyers to the section's store,
 * queues notifications and assembles the panel's figures. The detection itself is passed in.
 */
import { useEffect, useMemo } from "react";
import { isShoppingOpportunityId, type ShoppingOpportunityId } from "@/campaigns/opportunities/shopping-opportunities";
import type { useCustomersWithShoppingSignals } from "@/campaigns/opportunities/use-customers-with-shopping-signals";
import { useCustomersSectionStore } from "../customers-section-store";
import type { OpportunityFigures } from "../opportunities/opportunity-figures-context";
import { useOpportunityNotificationRules } from "../opportunities/use-opportunity-notification";
import { type RealTimeSegment, RealTimeSegmentId } from "../segments/customer-segment";
import type { FiltersOperator, TrafficFilter } from "./filters/traffic-filter";
import { countFilteredOpportunities, enqueueOpportunityNotifications } from "./opportunity-figures";

type Detection = ReturnType<typeof useCustomersWithShoppingSignals>;

/**
 * Shared by all renders without selected cohorts. Treat the maps as read-only, since whatever is
 * put in them would show up for every user of this object.
 */
const NO_FIGURES = { counts: new Map(), cartTotals: new Map() };

export const hasOpportunities = ({ id }: RealTimeSegment): boolean => id === RealTimeSegmentId.All;

/** The opportunities that the list is narrowed to. The store may also hold unknown ids, from the URL. */
export function useSelectedCohorts(segment: RealTimeSegment): ShoppingOpportunityId[] {
  const stored = useCustomersSectionStore((store) => store.opportunityCohorts);
  // Outside the segment for all customers the selection is ignored but stays in the store, so it
  // applies again on return. The memo keeps the array's identity between renders.
  return useMemo(() => (hasOpportunities(segment) ? stored.filter(isShoppingOpportunityId) : []), [stored, segment]);
}

interface ListState {
  filters: TrafficFilter[];
  filtersOperator: FiltersOperator;
  hasCohorts: boolean;
  isLoading: boolean;
}

/** The figures for the opportunities panel. Also queues its notifications. */
export function useTrafficOpportunities(
  detection: Detection,
  { filters, filtersOperator, hasCohorts, isLoading }: ListState,
): OpportunityFigures {
  const { opportunityCounts, opportunityCartTotals } = detection;
  const hasBuyers = detection.buyerIds.size > 0;
  // The effect depends on the boolean, so going from 3 buyers to 4 doesn't write to the store
  // again, while going from 0 to 1 does.
  useEffect(() => useCustomersSectionStore.getState().setHasBuyers(hasBuyers), [hasBuyers]);
  const rules = useOpportunityNotificationRules();
  // Queuing is a side effect, so it must stay out of the memo below. It runs when the counts, the
  // cart totals or the rules change identity.
  useEffect(
    () => enqueueOpportunityNotifications(opportunityCounts, opportunityCartTotals, rules),
    [opportunityCounts, opportunityCartTotals, rules],
  );

  return useMemo(() => {
    // Counting again under the filters is done only while cohorts are selected. Otherwise the
    // filtered figures are empty maps, and the unfiltered ones still come from the detection.
    const { counts, cartTotals } = hasCohorts
      ? countFilteredOpportunities(detection, filters, filtersOperator)
      : NO_FIGURES;
    return {
      hasBuyers,
      isLoading,
      opportunityCounts: detection.opportunityCounts,
      opportunityCartTotals: detection.opportunityCartTotals,
      filteredOpportunityCounts: counts,
      filteredOpportunityCartTotals: cartTotals,
    };
  }, [detection, filters, filtersOperator, hasCohorts, hasBuyers, isLoading]);
}
