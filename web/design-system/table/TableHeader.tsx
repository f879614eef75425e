/*
 * Lays out the header row in the order of the body rows: select-all cell, one cell per column,
 * then the actions header. It also owns the roving tab stop, so the header takes a single stop in
 * the Tab order however many columns can be sorted or resized. Sorting and resizing are passed up
 * with the column they concern, and the results come back down as sort and sizes.
 */
import { useState } from "react";
import { classNames } from "../class-names";
import { Text } from "../text/Text";
import { type ColumnLayout, type ColumnSizes, getColumnSize } from "./column-layout";
import styles from "./Table.module.css";
import { TableHeaderCell } from "./TableHeaderCell";
import { TableSelectAllCell, type TableSelectAllCellProps } from "./TableSelectAllCell";
import { type SortConfig, SortDirection, type TableColumn, type TableProps } from "./table.types";

interface TableHeaderProps<Item> extends Pick<TableProps<Item>, "headerSize"> {
  columns: readonly ColumnLayout<Item>[];
  sizes: ColumnSizes;
  sort: SortConfig;
  isScrolledHorizontally: boolean;
  hasRowActions: boolean;
  areActionsInline: boolean;
  /** Absent when rows can't be selected. */
  selectAll: Omit<TableSelectAllCellProps, "isPinned"> | undefined;
  onSort: (column: TableColumn<Item>) => void;
  onResize: (column: TableColumn<Item>, size: number) => void;
}

export function TableHeader<Item>({
  headerSize,
  columns,
  sizes,
  sort,
  isScrolledHorizontally,
  hasRowActions,
  areActionsInline,
  selectAll,
  onSort,
  onResize,
}: TableHeaderProps<Item>) {
  // Undefined until a header cell first receives focus.
  const [focusedKey, setFocusedKey] = useState<string>();
  const stops = columns.filter(({ column, canResize }) => column.sortable || canResize).map(({ column }) => column.key);
  // With stops name and date, name is the tab stop at first, and date takes over once focused. If
  // date is then removed, the lookup fails and name is the stop again, so Tab can still reach the
  // header. With no stops, this is undefined.
  const tabStop = stops.find((key) => key === focusedKey) ?? stops[0];
  return (
    <tr className={classNames(styles["table__header-row"], headerSize && styles[`table__header-row--${headerSize}`])}>
      {selectAll && <TableSelectAllCell {...selectAll} isPinned={columns[0]?.isPinned ?? false} />}
      {columns.map((layout) => {
        // A size the user has set wins over the column's own. Undefined tells the cell that it
        // can't be resized.
        const { column, canResize } = layout;
        return (
          <TableHeaderCell
            key={column.key}
            layout={layout}
            size={canResize ? (sizes[column.key] ?? getColumnSize(column)) : undefined}
            direction={sort.key === column.key ? sort.direction : SortDirection.None}
            isScrolledHorizontally={isScrolledHorizontally}
            isTabStop={column.key === tabStop}
            onFocus={() => setFocusedKey(column.key)}
            onSort={() => onSort(column)}
            onResize={(size) => onResize(column, size)}
          />
        );
      })}
      {hasRowActions && (
        <th scope="col" aria-hidden={!areActionsInline || undefined} className={styles["table__actions-header"]}>
          {areActionsInline && (
            <Text size="sm" bold>
              Actions
            </Text>
          )}
        </th>
      )}
    </tr>
  );
}
