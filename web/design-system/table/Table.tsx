/*
 * Renders a plain table or, with `virtualization`, one that draws only the rows near the visible
 * part. The data passes through hooks first: one sorts the items, the next pairs them with string
 * ids, and another works out the columns; header, rows and floating bar are then built from the
 * same results. The scroll state decides where row actions appear: inline while the table's end is
 * in sight, otherwise in a floating bar. The parent owns the selection and gets each new set
 * through `onSelectionChange`.
 */
import { type FocusEvent, useMemo, useRef, useState } from "react";
import { noop } from "@/foundation/async/noop";
import { cssVar } from "@/foundation/react/css-var";
import { useLatest } from "@/foundation/react/use-latest";
import { classNames } from "../class-names";
import { getRowActions } from "./row-actions";
import styles from "./Table.module.css";
import { type RowSettings, TableBodyRow, type VirtualRowAttributes } from "./TableBodyRow";
import { TableHeader } from "./TableHeader";
import { TableInlineAction } from "./TableInlineAction";
import { TableRowActionsBar } from "./TableRowActionsBar";
import { TableSelectionSummary } from "./TableSelectionSummary";
import type { RowId, TableProps } from "./table.types";
import { useActiveTableRow } from "./use-active-table-row";
import { useItemsAtRest } from "./use-items-at-rest";
import { useRangeRowSelection } from "./use-range-row-selection";
import { useTableColumns } from "./use-table-columns";
import { useTableScrollState } from "./use-table-scroll-state";
import { useTableSorting } from "./use-table-sorting";
import { VirtualizedTable } from "./VirtualizedTable";

/**
 * One shared empty set as the default, so a table without these props passes the same object on
 * every render and the memoized sets below stay valid.
 */
const NO_ROWS: ReadonlySet<never> = new Set();

/** Callers may identify rows by the id or by its string form. */
const useRowTexts = (rows: ReadonlySet<RowId>) => useMemo(() => new Set(Array.from(rows, String)), [rows]);

export function Table<Item>(props: TableProps<Item>) {
  const {
    getRowId,
    size,
    headerSize,
    className,
    tableHeight,
    virtualization,
    pinnedHeader = false,
    pinnedColumns = [],
    stripped,
    backgroundColor,
    removeEdgePadding = false,
    selectable = false,
    selectedRows = NO_ROWS,
    onSelectionChange = noop,
    disabledSelectRows = NO_ROWS,
    disabledSelectRowsTooltip,
    hideRowSelection = false,
    rowSelectionMessage,
    rowActions,
    highlightedRows = NO_ROWS,
    onRowClick,
    onRowDoubleClick,
    getRowClassName,
    getRowLabel,
    getRowRef,
    getRowStyle,
    renderRowActions,
    hideRowActions,
    rowActionsLabel = "Row actions",
    showInlineAction = false,
    inlineActionLabel,
    onInlineActionClick,
  } = props;
  const hasRowActions = renderRowActions !== undefined;
  const containerRef = useRef<HTMLDivElement>(null);
  // State rather than a ref: the hooks below need the element, so its arrival has to cause a
  // render. A scroll parent given by the caller takes precedence.
  const [ownScroller, setOwnScroller] = useState<HTMLElement | null>(null);
  const scroller = virtualization?.virtuosoProps?.customScrollParent ?? ownScroller;

  const { items: newestItems, sort, toggleSort } = useTableSorting(props);
  // `rowIds[i]` belongs to `items[i]`. Everything below has to use this pair and not
  // `newestItems`, or an id could lead to another row's item.
  const { items, rowIds } = useItemsAtRest(newestItems, getRowId);
  const { columns, minWidth, hasSpareEnd, sizes, sizeVariables, resizeColumn } = useTableColumns(props);
  // A caller may pass 4 or "4" here. `selectedRows` isn't converted, so it has to hold strings
  // already.
  const disabledIds = useRowTexts(disabledSelectRows);
  const highlightedIds = useRowTexts(highlightedRows);

  const { isScrolledHorizontally, isScrolledVertically, isTrailingEdgeVisible } = useTableScrollState({
    isEnabled: pinnedHeader || hasRowActions || pinnedColumns.length > 0,
    scroller,
    containerRef,
  });
  // Off while the end of the table is in sight, as the rows then show their actions inline. Both
  // depend on the same flag, so a row's actions don't appear twice.
  const { activeRow, barRef, handlers } = useActiveTableRow({
    enabled: hasRowActions && !isTrailingEdgeVisible,
    containerRef,
    scroller,
  });
  const { toggleRow, toggleAll, clear } = useRangeRowSelection({
    rowIds,
    selectedRows,
    isDisabled: (rowId) => disabledIds.has(rowId),
    onSelectionChange,
  });

  // The settings below hold this object and two booleans instead of the handlers themselves, so a
  // new inline handler from the parent needn't rebuild them for the rows.
  const events = useLatest({ onRowClick, onRowDoubleClick });
  const isClickable = onRowClick !== undefined;
  const isDoubleClickable = onRowDoubleClick !== undefined;
  // Shared by all rows, while whatever differs between rows is passed as separate props. A value
  // added here must also join the dependency list, or the rows would go on using the old one.
  const settings = useMemo(
    (): RowSettings<Item> => ({
      columns,
      size,
      selectable,
      isScrolledHorizontally,
      areActionsInline: isTrailingEdgeVisible,
      isClickable,
      isDoubleClickable,
      events,
      activeRowHandlers: handlers,
      onSelectionToggle: toggleRow,
      getRowClassName,
      getRowLabel,
      getRowRef,
      getRowStyle,
      renderRowActions,
      hideRowActions,
      disabledSelectRowsTooltip,
    }),
    [
      columns,
      size,
      selectable,
      isScrolledHorizontally,
      isTrailingEdgeVisible,
      isClickable,
      isDoubleClickable,
      events,
      handlers,
      toggleRow,
      getRowClassName,
      getRowLabel,
      getRowRef,
      getRowStyle,
      renderRowActions,
      hideRowActions,
      disabledSelectRowsTooltip,
    ],
  );

  // Serves both the plain and the virtualized body. The attributes are spread first, so they can't
  // replace the table's own props. The row gets the original id, while the lookups use its string
  // form.
  function renderRow(item: Item, attributes?: VirtualRowAttributes) {
    const rowId = getRowId(item);
    const key = String(rowId);
    return (
      <TableBodyRow
        {...attributes}
        key={key}
        item={item}
        rowId={rowId}
        isSelected={selectedRows.has(key)}
        isHighlighted={highlightedIds.has(key)}
        isSelectionDisabled={disabledIds.has(key)}
        settings={settings}
      />
    );
  }
  const isMarked = (rowId: string) => selectedRows.has(rowId) || highlightedIds.has(rowId);
  // An id that is no longer among the rows gives index -1, so there is no item and the result is
  // undefined.
  function getActionsOf(rowId: string) {
    const item = items[rowIds.indexOf(rowId)];
    return item === undefined ? undefined : getRowActions(props, item, getRowId(item));
  }

  // Counts only selected rows that are present, for the checkbox in the header. If three rows are
  // selected and a filter leaves one of them, this is 1 while the summary still shows 3. An empty
  // table has 0 of 0, which is why "all selected" also requires more than 0.
  const selectedCount = selectable ? rowIds.filter((id) => selectedRows.has(id)).length : 0;
  function revealFocus({ target, relatedTarget }: FocusEvent): void {
    // Only keyboard focus inside the body matters. A click shouldn't make the table scroll under
    // the pointer.
    if (!scroller || !target.matches("tbody :focus-visible")) return;
    // Going from row to row keeps the sideways position. Only a row entered from outside the body
    // brings the table back to its start.
    const isFromRow = relatedTarget instanceof Element && relatedTarget.closest("tbody") !== null;
    // The way through the header may have led to its last column.
    if (!isFromRow && target.matches("tbody > tr")) scroller.scrollLeft = 0;
    // A focused row has no cell around it, and then there is no control to uncover.
    const cell = target.closest("td");
    if (!cell) return;
    // The row's floating actions may cover a control in one of its cells. They may also open only now.
    requestAnimationFrame(() => {
      if (!barRef.current) return;
      // A control may be wider than its cell, so it counts only up to the cell's edge. With that
      // end at 290 and the bar starting at 250, the table scrolls by 40. An end at 200 gives a
      // negative number, and the maximum turns it into 0.
      const end = Math.min(target.getBoundingClientRect().right, cell.getBoundingClientRect().right);
      scroller.scrollLeft += Math.max(0, end - barRef.current.getBoundingClientRect().left);
    });
  }
  const height = virtualization?.tableHeight ?? tableHeight;
  const header = (
    <TableHeader
      headerSize={headerSize}
      columns={columns}
      sizes={sizes}
      sort={sort}
      isScrolledHorizontally={isScrolledHorizontally}
      hasRowActions={hasRowActions}
      areActionsInline={isTrailingEdgeVisible}
      selectAll={
        selectable
          ? {
              areAllSelected: selectedCount > 0 && selectedCount === rowIds.length,
              areSomeSelected: selectedCount > 0,
              onToggleAll: toggleAll,
            }
          : undefined
      }
      onSort={toggleSort}
      onResize={resizeColumn}
    />
  );
  // Needs the flag and a handler. The count includes the columns for checkboxes and actions: five
  // columns with both make 7.
  const inlineAction = showInlineAction && onInlineActionClick && (
    <TableInlineAction
      label={inlineActionLabel}
      size={size}
      columnCount={columns.length + Number(selectable) + Number(hasRowActions)}
      onClick={onInlineActionClick}
    />
  );
  const tableClassName = classNames(
    styles.table,
    size && size !== "medium" && styles[`table--${size}`],
    stripped && styles[`table--stripped-${stripped}`],
    hasSpareEnd && styles[hasRowActions ? "table--wide-actions" : "table--spare-end"],
    removeEdgePadding && styles["table--no-edge-padding"],
    (pinnedHeader || virtualization) && styles["table--pinned-header"],
    isScrolledVertically && styles["table--scrolled"],
    className,
  );

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it only notices which row has the focus.
    <div
      ref={containerRef}
      className={styles.table__container}
      onFocus={revealFocus}
      style={{
        height,
        // In a column, such a table takes only what its neighbours leave.
        minHeight: height === "100%" ? 0 : undefined,
        ...sizeVariables,
        ...(backgroundColor && { "--custom-table-bg": cssVar(backgroundColor) }),
      }}
    >
      {selectable && !hideRowSelection && selectedRows.size > 0 && (
        <TableSelectionSummary
          headerSize={headerSize}
          count={selectedRows.size}
          message={rowSelectionMessage}
          actions={rowActions}
          onClear={clear}
        />
      )}
      {virtualization ? (
        <VirtualizedTable
          virtuosoProps={virtualization.virtuosoProps}
          virtuosoRef={virtualization.virtuosoRef}
          items={items}
          getRowKey={(index) => rowIds[index] ?? index}
          header={header}
          scrollerRef={setOwnScroller}
          tableClassName={tableClassName}
          tableStyle={{ minWidth }}
          inlineAction={inlineAction}
          renderRow={(index, attributes) => {
            // An index without an item gives false, which renders nothing.
            const item = items[index];
            return item !== undefined && renderRow(item, attributes);
          }}
        />
      ) : (
        <div ref={setOwnScroller} data-table-scroller="" className={styles.table__scroller}>
          <table className={tableClassName} style={{ minWidth }}>
            <thead>{header}</thead>
            <tbody>
              {inlineAction}
              {items.map((item) => renderRow(item))}
            </tbody>
          </table>
        </div>
      )}
      {hasRowActions && (
        <TableRowActionsBar
          activeRow={activeRow}
          barRef={barRef}
          getActions={getActionsOf}
          isMarked={isMarked}
          label={rowActionsLabel}
          size={size}
          boundary={scroller}
          portalRoot={containerRef.current}
          onDismiss={handlers.release}
          onPointerExit={handlers.deactivate}
        />
      )}
    </div>
  );
}
