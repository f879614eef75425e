import { useCallback, useMemo, useState } from "react";
import { shallow } from "zustand/shallow";
import { passesFilters } from "./filters/match-traffic-filter";
import { FiltersOperator, type TrafficFilter } from "./filters/traffic-filter";
import { useDerivedCustomers } from "./live/derive-customers";

/** Keeps a list's identity while its items stay the same, so that the table doesn't re-render for an equal one. */
export function useStableList<List extends readonly string[]>(list: List): List {
  const [stable, setStable] = useState(list);
  if (shallow(stable, list)) return stable;
  setStable(list);
  return list;
}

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
  return { filteredCustomers: useStableList(ids), hasCustomers: passes.size > 0 };
}
