/*
 * Lets the user reorder a table's rows while the parent keeps the data. `useSorting` follows the
 * move over `draggableIds` and reports a drop, after which the rows change place once the parent
 * passes new `data` and `draggableIds`. The handles sit inside cells and learn from
 * `DraggableRowsContext` whether their row takes part; they also register the row and shift it.
 * The overlay draws the active row again under `document.body`, with that context emptied so that
 * its handles do nothing.
 */
import { DndContext, DragOverlay } from "@dnd-kit/core";
import { restrictToVerticalAxis } from "@dnd-kit/modifiers";
import { SortableContext, verticalListSortingStrategy } from "@dnd-kit/sortable";
import { type ReactNode, useCallback, useMemo } from "react";
import { createPortal } from "react-dom";
import { DragDotsIcon } from "@/icons/lib/DragDotsIcon";
import { classNames } from "../class-names";
import { Icon } from "../icon/Icon";
import { useSorting } from "../sortable-drag-and-drop/use-sorting";
import { Table } from "../table/Table";
import type { TableColumn, TableProps } from "../table/table.types";
import { DraggableRowsContext } from "./draggable-rows-context";
import styles from "./SortableTable.module.css";
import { TableDragHandle } from "./TableDragHandle";

interface SortableTableProps<Item> extends TableProps<Item> {
  /** The rows that take part, in their current order. */
  draggableIds: readonly string[];
  /** The parent must reorder `data` and `draggableIds`. */
  onReorder: (draggedId: string, order: string[]) => void;
  /** Off for a table that places its own `TableDragHandle`. */
  showDragHandle?: boolean;
  /**
   * Has no effect when `showDragHandle` is off.
   */
  handleColumnPosition?: "start" | "end";
  /** Rows that have no handle. */
  isStaticRow?: (item: Item) => boolean;
  handleClassName?: string;
  draggingClassName?: string;
  /**
   * Gets the columns as the table shows them, with the added handle column if there is one. When
   * it returns null or undefined, the overlay falls back to a one-row table.
   */
  renderDragOverlay?: (item: Item, columns: readonly TableColumn<Item>[]) => ReactNode;
}

const HANDLE_SIZE = 44;
/**
 * For the overlay, where a working handle would register the same id a second time, with the
 * copy's row in place of the real one.
 */
const NO_ROWS: ReadonlySet<string> = new Set();

/** A table whose rows the user puts in order. */
export function SortableTable<Item>({
  draggableIds,
  onReorder,
  showDragHandle = true,
  handleColumnPosition = "start",
  isStaticRow,
  handleClassName,
  draggingClassName,
  renderDragOverlay,
  columns: givenColumns,
  ...table
}: SortableTableProps<Item>) {
  const { data, getRowId, getRowClassName } = table;
  // The arguments swap places: the hook reports the order first, this table's callback the id
  // first.
  const { activeId, contextProps } = useSorting(draggableIds, (order, movedId) => onReorder(movedId, order));
  // Ids are compared as strings, because `activeId` is one while `getRowId` may return something
  // else. If the row leaves `data` during a move, nothing is found and the overlay stays empty.
  const activeItem = activeId === null ? undefined : data.find((item) => String(getRowId(item)) === activeId);
  const draggableRows = useMemo(() => new Set(draggableIds), [draggableIds]);

  const columns = useMemo(() => {
    // Sorting by a column would show the rows in another order than `draggableIds`, and a drop
    // would then be worked out from positions the user doesn't see.
    const unsorted = givenColumns.map((column) => ({ ...column, sortable: false as const }));
    if (!showDragHandle) return unsorted;
    const handle: TableColumn<Item> = {
      key: "handle",
      header: <span className={styles.handle__header}>Reorder</span>,
      size: HANDLE_SIZE,
      enableResizing: false,
      // A static row gets an empty cell. A row that is neither static nor in `draggableIds` shows
      // the icon alone, without a button.
      renderCell: (item) =>
        !isStaticRow?.(item) && (
          <TableDragHandle id={String(getRowId(item))} className={handleClassName}>
            <Icon source={DragDotsIcon} size="small" />
          </TableDragHandle>
        ),
    };
    // `isStaticRow` and `getRowId` are dependencies, so a caller that passes them inline gets new
    // columns on each render.
    return handleColumnPosition === "start" ? [handle, ...unsorted] : [...unsorted, handle];
  }, [givenColumns, showDragHandle, handleColumnPosition, isStaticRow, handleClassName, getRowId]);

  // Depends on `activeId`, which changes when a move starts or ends but not while the row passes
  // others, so the table doesn't get a new function at every step.
  const getClassName = useCallback(
    (item: Item) =>
      classNames(
        getRowClassName?.(item),
        String(getRowId(item)) === activeId && classNames(styles.dragged, draggingClassName),
      ),
    [getRowClassName, getRowId, activeId, draggingClassName],
  );

  // `SortableContext` takes the ids in the same order as the rows are shown, since the shifts are
  // worked out from their positions in that list.
  return (
    <DndContext {...contextProps} modifiers={[restrictToVerticalAxis]}>
      <SortableContext items={[...draggableIds]} strategy={verticalListSortingStrategy}>
        <DraggableRowsContext value={draggableRows}>
          <Table {...table} columns={columns} getRowClassName={getClassName} />
        </DraggableRowsContext>
      </SortableContext>
      {createPortal(
        <DragOverlay dropAnimation={null}>
          {activeItem !== undefined && (
            <DraggableRowsContext value={NO_ROWS}>
              {renderDragOverlay?.(activeItem, columns) ?? (
                <div className={styles.overlay}>
                  <Table data={[activeItem]} columns={columns} getRowId={getRowId} size={table.size} />
                </div>
              )}
            </DraggableRowsContext>
          )}
        </DragOverlay>,
        document.body,
      )}
    </DndContext>
  );
}
