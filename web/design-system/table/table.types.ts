import type { CSSProperties, ReactElement, ReactNode, Ref } from "react";
import type { TableVirtuosoHandle, TableVirtuosoProps } from "react-virtuoso";
import type { FloatingAction } from "../floating-actions/floating-actions.types";
import type { DesignToken } from "../tokens/design-tokens";

export type RowId = string | number;

export type TableSize = "xcompact" | "small" | "medium" | "large";

export const SortDirection = { Ascending: "asc", Descending: "desc", None: "none" } as const;
export type SortDirection = (typeof SortDirection)[keyof typeof SortDirection];

export interface SortConfig {
  /** Null when nothing is sorted. */
  key: string | null;
  direction: SortDirection;
}

interface SortedColumn<SortValue> {
  sortable: boolean;
  sortValue: SortValue;
  /** The direction of the first click. Texts default to ascending, numbers to descending. */
  sortDescFirst?: boolean;
}

/**
 * A sortable column has values of one kind, which also tell the direction of its first click. A column that mixes texts
 * with numbers, such as Infinity for rows without a value, names that direction itself. So does one without values, which
 * only a table with `onExternalSort` may have.
 */
type ColumnSorting<Item> =
  | { sortable?: false; sortValue?: (item: Item) => number | string; sortDescFirst?: boolean }
  | SortedColumn<(item: Item) => string>
  | SortedColumn<(item: Item) => number>
  | { sortable: boolean; sortValue?: (item: Item) => number | string; sortDescFirst: boolean };

export type TableColumn<Item> = ColumnSorting<Item> & {
  key: string;
  header?: ReactNode;
  /** Defaults to the item's field with the column's name. */
  renderCell?: (item: Item) => ReactNode;
  /** Pixels. */
  size?: number;
  resizeMinSize?: number;
  resizeMaxSize?: number;
  enableResizing?: boolean;
  rightAlignHeader?: boolean;
  /** Takes the width that the table has to spare. */
  fullWidth?: boolean;
  cellClassName?: string;
};

interface RowEvent<Item> {
  item: Item;
  rowId: RowId;
}

export type RowActions = FloatingAction[] | ReactElement;

export type RenderRowActions<Item> = (item: Item, rowId: RowId) => RowActions | null | undefined;

/** The virtual list settings that callers may override. */
export type TableListSettings = Omit<
  TableVirtuosoProps<unknown, unknown>,
  "data" | "components" | "context" | "computeItemKey" | "fixedHeaderContent" | "itemContent" | "totalCount"
>;

export interface TableVirtualization {
  tableHeight: string | number;
  virtuosoProps?: TableListSettings;
  virtuosoRef?: Ref<TableVirtuosoHandle>;
}

/** How a row looks and what it holds. */
export interface RowOptions<Item> {
  getRowClassName?: (item: Item) => string | undefined;
  /** Names the row in the label of its checkbox. */
  getRowLabel?: (item: Item) => string;
  getRowRef?: (item: Item) => Ref<HTMLTableRowElement> | undefined;
  getRowStyle?: (item: Item) => CSSProperties | undefined;
  renderRowActions?: RenderRowActions<Item>;
  /** Keeps the column of the actions and leaves it empty. */
  hideRowActions?: boolean;
  disabledSelectRowsTooltip?: (rowId: RowId) => string | undefined;
}

export interface TableProps<Item> extends RowOptions<Item> {
  data: readonly Item[];
  columns: readonly TableColumn<Item>[];
  getRowId: (item: Item) => RowId;
  size?: TableSize;
  headerSize?: "small" | "medium";
  className?: string;
  /** The height of the area that scrolls. */
  tableHeight?: string | number;
  /** Renders only the rows in sight. */
  virtualization?: TableVirtualization;
  pinnedHeader?: boolean;
  pinnedColumns?: readonly string[];
  /** Columns that aren't named follow in the order of their definition. */
  columnOrder?: readonly string[];
  columnVisibility?: Readonly<Record<string, boolean>>;
  enableColumnResizing?: boolean;
  stripped?: "columns";
  backgroundColor?: DesignToken;
  removeEdgePadding?: boolean;
  initialSortConfig?: SortConfig;
  /** Controls the sort. */
  sortConfig?: SortConfig;
  onSortChange?: (sort: SortConfig) => void;
  /** The parent sorts: the rows keep the order of `data`. */
  onExternalSort?: (sort: SortConfig) => void;
  disableUnsortedSortingOption?: boolean;
  selectable?: boolean;
  selectedRows?: ReadonlySet<string>;
  onSelectionChange?: (selectedRows: Set<string>) => void;
  disabledSelectRows?: ReadonlySet<RowId>;
  /** Keeps the checkboxes but hides the selection count. */
  hideRowSelection?: boolean;
  rowSelectionMessage?: ReactNode;
  /** What can be done with the selected rows. */
  rowActions?: ReactNode;
  highlightedRows?: ReadonlySet<RowId>;
  onRowClick?: (event: RowEvent<Item>) => void;
  onRowDoubleClick?: (event: RowEvent<Item>) => void;
  rowActionsLabel?: string;
  showInlineAction?: boolean;
  inlineActionLabel?: string;
  onInlineActionClick?: () => void;
}
