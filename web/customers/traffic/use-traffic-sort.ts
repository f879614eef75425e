/*
 * Keeps the sort order of the traffic table and applies it to the customer ids. The chosen sort
 * lives in the section's store; the hook checks it against the current columns, falls back to the
 * default where it doesn't fit, and sorts by values derived from live customers.
 */
import { useEffect, useMemo } from "react";
import { sortItems } from "@/design-system/table/sort-items";
import { type SortConfig, SortDirection } from "@/design-system/table/table.types";
import { useStableArray } from "@/foundation/query/hooks";
import { track } from "@/services/analytics/analytics.instance";
import { customerPropertyDefinitionsQuery } from "@/services/customer-data/list-customer-property-definitions";
import { useCustomersSectionStore } from "../customers-section-store";
import { BUILT_IN_COLUMN_KEYS, type TrafficColumn } from "./columns/traffic-columns";
import { DEFAULT_SORT } from "./list-constants";
import { useDerivedCustomers } from "./live/derive-customers";

const noSortValue = () => 0;

function onSortChange(sort: SortConfig): void {
  useCustomersSectionStore.getState().setRealTimeSort(sort);
  // The key of a customer field is replaced by a general name in the event; built-in column keys
  // are tracked as they are.
  const isField = sort.key !== null && !BUILT_IN_COLUMN_KEYS.has(sort.key);
  track().trafficSortingChanged({ key: isField ? "customer-field" : sort.key, direction: sort.direction });
}

/** Sorts the rows here rather than in the table, which can't tell when a push has changed a row's value. */
export function useTrafficSort(columns: TrafficColumn[], ids: readonly string[]) {
  const stored = useCustomersSectionStore((store) => store.realTimeSort);
  const haveFieldsLoaded = customerPropertyDefinitionsQuery.useQuery().isSuccess;
  const isSortable = columns.some(({ key, sortable }) => sortable && key === stored?.key);
  // Columns for customer fields depend on definitions that load later. Clearing the sort before
  // they arrive would lose a stored choice that is about to become valid, so until then only the
  // default is used in its place.
  const isObsolete = stored !== null && !isSortable && haveFieldsLoaded;
  useEffect(() => {
    if (isObsolete) useCustomersSectionStore.getState().setRealTimeSort(null);
  }, [isObsolete]);

  const sortConfig = stored && isSortable && stored.direction !== SortDirection.None ? stored : DEFAULT_SORT;
  const values = useDerivedCustomers(columns.find(({ key }) => key === sortConfig.key)?.sortValue ?? noSortValue);
  const rows = useMemo(() => {
    // A customer without a value ranks as the highest number, instead of being compared as
    // undefined.
    const sortValue = (id: string) => values.get(id) ?? Number.POSITIVE_INFINITY;
    return sortItems(ids, [{ key: sortConfig.key ?? "", sortValue }], sortConfig);
  }, [ids, values, sortConfig]);
  return { sortConfig, onSortChange, rows: useStableArray(rows) };
}
