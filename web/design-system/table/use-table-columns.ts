/*
 * Combines the column props with the widths that the user has dragged. The layout is memoized
 * without `sizes`, so a resize yields new CSS variables while the column objects stay the same.
 * `columns` is compared by identity, so an array made anew on each render brings a new layout each
 * time.
 */
import { isEqual } from "es-toolkit";
import { useMemo, useState } from "react";
import { arrangeColumns } from "./arrange-columns";
import { type ColumnSizes, getSizeVariables, layOutColumns } from "./column-layout";
import type { TableColumn, TableProps } from "./table.types";

/** Inline arrays are new on each render; only a real change may re-render the rows. */
function useUnchanged<Value>(value: Value): Value {
  const [kept, setKept] = useState(value);
  if (kept === value || isEqual(kept, value)) return kept;
  // Setting state during render makes React render again at once. The comparison above ends this,
  // since the next pass finds equal values.
  setKept(value);
  return value;
}

/** Which columns show, in what order and how wide. */
export function useTableColumns<Item>({
  columns,
  columnOrder: givenOrder,
  columnVisibility: givenVisibility,
  pinnedColumns: givenPinned,
  enableColumnResizing = false,
  selectable = false,
  renderRowActions,
}: TableProps<Item>) {
  const columnOrder = useUnchanged(givenOrder);
  const columnVisibility = useUnchanged(givenVisibility);
  const pinnedColumns = useUnchanged(givenPinned);
  // Only the presence of the function matters to the layout, so an inline one doesn't undo the
  // memo.
  const hasRowActions = renderRowActions !== undefined;
  const layout = useMemo(
    () =>
      layOutColumns(arrangeColumns(columns, { columnOrder, columnVisibility, pinnedColumns }), {
        enableColumnResizing,
        selectable,
        hasRowActions,
      }),
    [columns, columnOrder, columnVisibility, pinnedColumns, enableColumnResizing, selectable, hasRowActions],
  );

  const [sizes, setSizes] = useState<ColumnSizes>({});
  return {
    ...layout,
    sizes,
    sizeVariables: getSizeVariables(layout.columns, sizes),
    // Sizes are kept by key, so a column that is hidden or moved gets its width back.
    resizeColumn: ({ key }: TableColumn<Item>, size: number) => setSizes((current) => ({ ...current, [key]: size })),
  };
}
