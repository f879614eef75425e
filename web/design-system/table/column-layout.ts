/*
 * Turns arranged columns into CSS widths, sticky offsets and a minimum width for the table. Widths
 * are strings for `calc`, so fixed pixels, the variables of resizable columns and the theme's
 * widths add up without measuring the DOM. `layOutColumns` refers to the variables by name and
 * `getSizeVariables` supplies their values, so both must agree on which columns can be resized.
 */
import type { CSSProperties } from "react";
import type { ArrangedColumn } from "./arrange-columns";
import type { TableColumn } from "./table.types";

const DEFAULT_SIZE = 150;

export type ColumnSizes = Readonly<Record<string, number>>;

export interface ColumnLayout<Item> extends ArrangedColumn<Item> {
  canResize: boolean;
  /** Absent for a column that takes what the others leave. */
  width: string | undefined;
  /** How far from the table's left edge a pinned column stays. */
  left: string | undefined;
  isLastPinned: boolean;
}

interface TableLayout<Item> {
  columns: ColumnLayout<Item>[];
  minWidth: string;
  /** No column takes the spare width, so an empty cell at the end of each row does. */
  hasSpareEnd: boolean;
}

interface TableLayoutOptions {
  enableColumnResizing: boolean;
  selectable: boolean;
  hasRowActions: boolean;
}

const SELECT_WIDTH = "var(--table-select-width)";
const ACTIONS_WIDTH = "var(--table-actions-width)";

export const getColumnSize = <Item>({ size = DEFAULT_SIZE }: TableColumn<Item>) => size;

const sizeVariable = (key: string) => `--col-${key}-size` as const;
const sum = (widths: string[]) => (widths.length > 0 ? `calc(${widths.join(" + ")})` : "0px");

/** Resizable widths are CSS variables, so that resizing re-renders no cell. */
export function getSizeVariables<Item>(columns: readonly ColumnLayout<Item>[], sizes: ColumnSizes): CSSProperties {
  // `canResize` comes from the layout, so a variable exists for exactly the columns whose width
  // refers to one.
  const resizable = columns.filter(({ canResize }) => canResize).map(({ column }) => column);
  return Object.fromEntries(
    resizable.map((column) => [sizeVariable(column.key), sizes[column.key] ?? getColumnSize(column)]),
  );
}

export function layOutColumns<Item>(
  arranged: readonly ArrangedColumn<Item>[],
  { enableColumnResizing, selectable, hasRowActions }: TableLayoutOptions,
): TableLayout<Item> {
  // Both switches must be on. A column may opt out, but can't opt in when the table has resizing
  // off.
  const canResize = ({ enableResizing = true }: TableColumn<Item>) => enableColumnResizing && enableResizing;
  // The variable holds a plain number, hence `* 1px`, which is valid only inside `calc`. Escaping
  // lets a key hold characters such as a dot.
  const getWidth = (column: TableColumn<Item>) =>
    canResize(column) ? `var(${CSS.escape(sizeVariable(column.key))}) * 1px` : `${getColumnSize(column)}px`;

  const hasFullWidth = arranged.some(({ column }) => column.fullWidth);
  // With resizing on, no column stretches. Otherwise the `fullWidth` columns do, or if none shows,
  // those without a `size`.
  const takesSpareWidth = ({ fullWidth, size }: TableColumn<Item>) =>
    !enableColumnResizing && (hasFullWidth ? fullWidth === true : size === undefined);

  const before = selectable ? [SELECT_WIDTH] : [];
  // Offsets add up the widths before a column, so pinned columns must come first. With checkboxes
  // and pinned columns of 100 and 80 pixels, the second one's `left` is
  // `calc(var(--table-select-width) + 100px)`.
  const widths = arranged.map(({ column }) => getWidth(column));
  const pinnedCount = arranged.filter(({ isPinned }) => isPinned).length;
  return {
    columns: arranged.map(({ column, isPinned }, index) => ({
      column,
      isPinned,
      canResize: canResize(column),
      width: takesSpareWidth(column) ? undefined : `calc(${widths[index]})`,
      left: isPinned ? sum([...before, ...widths.slice(0, index)]) : undefined,
      isLastPinned: isPinned && index === pinnedCount - 1,
    })),
    minWidth: sum([...before, ...widths, ...(hasRowActions ? [ACTIONS_WIDTH] : [])]),
    hasSpareEnd: !arranged.some(({ column }) => takesSpareWidth(column)),
  };
}
