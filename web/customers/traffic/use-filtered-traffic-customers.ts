/*
 * Narrows the live customers to those that the list should show. A pass or fail is derived for
 * each customer, and the ids that passed are then limited to the candidates, if there are any.
 */
import { useCallback, useMemo } from "react";
import { useStableArray } from "@/foundation/query/hooks";
import { passesFilters } from "./filters/match-traffic-filter";
import { FiltersOperator, type TrafficFilter } from "./filters/traffic-filter";
import { useDerivedCustomers } from "./live/derive-customers";

interface FilterOptions {
  /** These always hold, whatever the operator. */
  segmentFilters: TrafficFilter[];
  filters: TrafficFilter[];
  operator: FiltersOperator;
  /** Only these customers can pass, such as those of the selected opportunities. */
  candidates?: ReadonlySet<string>;
}

export function useFilteredTrafficCustomers({ segmentFilters, filters, operator, candidates }: FilterOptions) {
  const passes = useDerivedCustomers(
    useCallback(
      (id) => passesFilters(id, segmentFilters, FiltersOperator.And) && passesFilters(id, filters, operator),
      [segmentFilters, filters, operator],
    ),
  );
  const ids = useMemo(
    () => [...passes.keys()].filter((id) => passes.get(id) && (!candidates || candidates.has(id))),
    [passes, candidates],
  );
  // The map holds failed customers too, so its size tells a list without customers from one where
  // nobody matches: 5 customers with no match give an empty list and hasCustomers true.
  return { filteredCustomers: useStableArray(ids), hasCustomers: passes.size > 0 };
}
