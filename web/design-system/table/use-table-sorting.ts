/*
 * Holds the table's sort and applies it to the rows. A `sortConfig` from the parent wins over the
 * hook's own state, and `onExternalSort` leaves the rows in the order of `data`.
 */
import { useMemo, useState } from "react";
import { getNextSort, sortItems, UNSORTED } from "./sort-items";
import type { TableColumn, TableProps } from "./table.types";

/** Sorts the rows, or only notifies the parent if it sorts them itself. */
export function useTableSorting<Item>({
  data,
  columns,
  initialSortConfig = UNSORTED,
  sortConfig,
  onSortChange,
  onExternalSort,
  disableUnsortedSortingOption = false,
}: TableProps<Item>) {
  // The initial sort is read on the first render, and later changes to it have no effect.
  const [ownSort, setSort] = useState(initialSortConfig);
  const sort = sortConfig ?? ownSort;
  const isSortedByParent = onExternalSort !== undefined;
  const items = useMemo(
    () => (isSortedByParent ? data : sortItems(data, columns, sort)),
    [data, columns, sort, isSortedByParent],
  );

  function toggleSort(column: TableColumn<Item>) {
    // The next sort follows from the sort in effect, so a controlled table moves on only when its
    // parent passes the new one back.
    const next = getNextSort(column, {
      current: sort,
      firstItem: data[0],
      staysSorted: disableUnsortedSortingOption,
    });
    setSort(next);
    onSortChange?.(next);
    onExternalSort?.(next);
  }
  return { items, sort, toggleSort };
}
