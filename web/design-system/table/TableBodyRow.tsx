/*
 * Draws one body row: an optional select cell, the data cells and an optional actions cell.
 * Settings shared by the rows come in as one object, while selection and highlighting come in as
 * separate props, so memoized rows can skip a render when only another row changes. The row's
 * actions are worked out once and then either shown in the last cell or announced through
 * activeRowHandlers, which pointer and focus events call with the row element. Rows that are
 * clickable or have floating actions also take focus and handle keys.
 */
import {
  type FocusEvent,
  type KeyboardEvent,
  type MouseEvent,
  memo,
  type ReactNode,
  type RefObject,
  useId,
  useMemo,
} from "react";
import { KeyboardKeys } from "@/foundation/keyboard/keyboard-keys";
import { classNames } from "../class-names";
import { isContainerClick } from "../interaction/use-interactive";
import type { ColumnLayout } from "./column-layout";
import { getPinnedColumnStyle } from "./pinned-column-style";
import { getRowActions } from "./row-actions";
import styles from "./Table.module.css";
import { TableActionsCell } from "./TableActionsCell";
import { TableSelectCell } from "./TableSelectCell";
import type { RowActions, RowId, RowOptions, TableProps, TableSize } from "./table.types";
import type { ActiveRowHandlers } from "./use-active-table-row";

/** What all rows of a table share. It stays the same object until a row would look different. */
export interface RowSettings<Item> extends RowOptions<Item> {
  columns: readonly ColumnLayout<Item>[];
  size: TableSize | undefined;
  selectable: boolean;
  isScrolledHorizontally: boolean;
  /** The actions show in a column of their own, else in a bar that floats beside the active row. */
  areActionsInline: boolean;
  isClickable: boolean;
  isDoubleClickable: boolean;
  /**
   * Read when an event fires, not while rendering, so a new handler function reaches the rows
   * without replacing the settings object and re-rendering them all.
   */
  events: RefObject<Pick<TableProps<Item>, "onRowClick" | "onRowDoubleClick">>;
  activeRowHandlers: ActiveRowHandlers;
  onSelectionToggle: (rowId: string, isShiftHeld: boolean) => void;
}

/** The attributes by which a virtual list identifies its rows. */
export interface VirtualRowAttributes {
  "data-index"?: number;
  "data-item-index"?: number;
  "data-item-group-index"?: number;
  "data-known-size"?: number;
}

interface TableBodyRowProps<Item> extends VirtualRowAttributes {
  item: Item;
  rowId: RowId;
  isSelected: boolean;
  isHighlighted: boolean;
  isSelectionDisabled: boolean;
  settings: RowSettings<Item>;
}

/** Reads the default cell content for a column without `renderCell`. */
const readField = (item: unknown, key: string) => (item as Record<string, ReactNode>)[key];

/**
 * React events bubble up from the checkbox, buttons and cell content, so this tells apart what
 * happened on the row itself.
 */
const isOwnEvent = ({ currentTarget, target }: MouseEvent | KeyboardEvent | FocusEvent) => currentTarget === target;

/**
 * Returns whether a row was found to focus. At either end of the table nothing moves and the
 * result is false.
 */
function focusSiblingRow(row: Element, direction: "previousElementSibling" | "nextElementSibling"): boolean {
  for (let sibling = row[direction]; sibling; sibling = sibling[direction]) {
    // An element without a tabindex attribute that isn't focusable by nature reports -1, so rows
    // that can't take focus are stepped over instead of ending the search.
    if (!(sibling instanceof HTMLElement) || sibling.tabIndex < 0) continue;
    sibling.focus();
    return true;
  }
  return false;
}

interface RowCellsProps<Item> {
  item: Item;
  actions: RowActions | undefined;
  settings: RowSettings<Item>;
}

/**
 * With floating actions the cell is still rendered, but empty and hidden from assistive
 * technology, so the row keeps as many cells as the header.
 */
function Cells<Item>({ item, actions, settings }: RowCellsProps<Item>) {
  const { columns, isScrolledHorizontally, renderRowActions, areActionsInline, size } = settings;
  return (
    <>
      {columns.map((layout) => (
        <td
          key={layout.column.key}
          className={classNames(styles.table__cell, layout.column.cellClassName)}
          style={getPinnedColumnStyle(layout, isScrolledHorizontally)}
        >
          {layout.column.renderCell ? layout.column.renderCell(item) : readField(item, layout.column.key)}
        </td>
      ))}
      {renderRowActions && (
        <TableActionsCell actions={areActionsInline ? actions : undefined} isHidden={!areActionsInline} size={size} />
      )}
    </>
  );
}

/** Memoized separately from the row, so that selecting it doesn't re-render them. */
const RowCells = memo(Cells) as typeof Cells;

function BodyRow<Item>({
  item,
  rowId,
  isSelected,
  isHighlighted,
  isSelectionDisabled,
  settings,
  ...attributes
}: TableBodyRowProps<Item>) {
  const { columns, selectable, areActionsInline, isClickable, events, activeRowHandlers } = settings;
  // Memoized so that RowCells receives the same actions value when only the selection or highlight
  // changes. A fresh array or element on each render would defeat its memo.
  const actions = useMemo(() => getRowActions(settings, item, rowId), [settings, item, rowId]);
  const hasFloatingActions = actions !== undefined && !areActionsInline;
  // A row with floating actions must be focusable even when it isn't clickable, since focus is how
  // a keyboard user makes it the active row.
  const canFocus = isClickable || hasFloatingActions;
  const id = useId();

  function handleKeyDown(event: KeyboardEvent<HTMLTableRowElement>) {
    // Enter or an arrow key pressed inside a cell's control belongs to that control and must not
    // open the row or move focus.
    if (!isOwnEvent(event)) return;
    const { key, currentTarget } = event;
    if (key === KeyboardKeys.Enter && isClickable) {
      event.preventDefault();
      events.current.onRowClick?.({ item, rowId });
    } else if (key === KeyboardKeys.ArrowDown || key === KeyboardKeys.ArrowUp) {
      const direction = key === KeyboardKeys.ArrowDown ? "nextElementSibling" : "previousElementSibling";
      // The default is prevented only if focus moved. On the last row, ArrowDown finds no sibling
      // and can still scroll the page.
      if (focusSiblingRow(currentTarget, direction)) event.preventDefault();
    } else if (key === KeyboardKeys.Esc && hasFloatingActions) {
      event.preventDefault();
      activeRowHandlers.release();
    }
  }

  // False for a row without floating actions, and spreading false adds no handlers.
  const activation = hasFloatingActions && {
    // Rows that scroll past a resting pointer are entered, too.
    onMouseMove: (event: MouseEvent<HTMLElement>) => activeRowHandlers.activate(event.currentTarget, "hover"),
    // Passes on where the pointer went, so the handlers can tell what was entered after the row.
    // It is null when the pointer left the window.
    onMouseLeave: (event: MouseEvent) => activeRowHandlers.deactivate(event.relatedTarget),
    // React's onFocus also fires for focus inside the row, so only focus on the row itself
    // activates it. Blur below isn't filtered and reports focus leaving a child as well.
    onFocus: (event: FocusEvent<HTMLElement>) =>
      isOwnEvent(event) && activeRowHandlers.activate(event.currentTarget, "focus"),
    onBlur: (event: FocusEvent) => activeRowHandlers.deactivate(event.relatedTarget),
  };

  return (
    <tr
      {...attributes}
      {...activation}
      ref={settings.getRowRef?.(item)}
      data-row-id={actions && rowId}
      tabIndex={canFocus ? 0 : undefined}
      // Outside a grid, a row isn't named after its cells.
      id={canFocus ? id : undefined}
      aria-labelledby={canFocus ? id : undefined}
      data-highlighted={isHighlighted || undefined}
      aria-selected={selectable ? isSelected : undefined}
      className={classNames(
        styles.table__row,
        (isSelected || isHighlighted) && styles["table__row--selected"],
        (isClickable || settings.isDoubleClickable) && styles["table__row--interactive"],
        settings.getRowClassName?.(item),
      )}
      style={settings.getRowStyle?.(item)}
      onClick={(event) => isContainerClick(event) && events.current.onRowClick?.({ item, rowId })}
      onDoubleClick={(event) => isContainerClick(event) && events.current.onRowDoubleClick?.({ item, rowId })}
      onKeyDown={canFocus ? handleKeyDown : undefined}
    >
      {selectable && (
        <TableSelectCell
          rowId={rowId}
          label={settings.getRowLabel?.(item)}
          isSelected={isSelected}
          isDisabled={isSelectionDisabled}
          disabledTooltip={isSelectionDisabled ? settings.disabledSelectRowsTooltip?.(rowId) : undefined}
          isPinned={columns[0]?.isPinned ?? false}
          onToggle={settings.onSelectionToggle}
        />
      )}
      <RowCells item={item} actions={actions} settings={settings} />
    </tr>
  );
}

/**
 * memo would lose the type parameter, and the cast restores it, so item and settings are still
 * checked against the same Item.
 */
export const TableBodyRow = memo(BodyRow) as typeof BodyRow;
