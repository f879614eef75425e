/*
 * Drops hidden columns, orders the rest and moves the pinned ones to the front, which the offsets
 * in the column layout depend on.
 */
import type { TableColumn, TableProps } from "./table.types";

type Arrangement<Item> = Pick<TableProps<Item>, "columnOrder" | "columnVisibility" | "pinnedColumns">;

export interface ArrangedColumn<Item> {
  column: TableColumn<Item>;
  isPinned: boolean;
}

/** The columns that show, from left to right. */
export function arrangeColumns<Item>(
  columns: readonly TableColumn<Item>[],
  { columnOrder = [], columnVisibility = {}, pinnedColumns = [] }: Arrangement<Item>,
): ArrangedColumn<Item>[] {
  const rank = ({ key }: TableColumn<Item>) => {
    // Unnamed columns share the last rank, and the stable sort keeps them as defined: a, b, c with
    // the order ["b"] rank 1, 0, 1 and give b, a, c.
    const at = columnOrder.indexOf(key);
    return at < 0 ? columnOrder.length : at;
  };
  const shown = columns.filter(({ key }) => columnVisibility[key] !== false).sort((a, b) => rank(a) - rank(b));
  const isPinned = ({ key }: TableColumn<Item>) => pinnedColumns.includes(key);
  // Pinned columns follow the same ranking, not the order of `pinnedColumns`.
  return [...shown.filter(isPinned), ...shown.filter((column) => !isPinned(column))].map((column) => ({
    column,
    isPinned: isPinned(column),
  }));
}
