import { useSortable } from "@dnd-kit/sortable";
import { CSS } from "@dnd-kit/utilities";
import { type PointerEvent, type ReactNode, use, useCallback, useLayoutEffect, useRef } from "react";
import { classNames } from "../class-names";
import type { SortedItemData } from "../sortable-drag-and-drop/use-sorting";
import { DraggableRowsContext } from "./draggable-rows-context";
import styles from "./SortableTable.module.css";

interface TableDragHandleProps {
  /** The row that it drags. */
  id: string;
  children: ReactNode;
  className?: string;
  ariaLabel?: string;
}

/** The drag handle of a sortable table's row. It can be placed in any cell. */
export function TableDragHandle(props: TableDragHandleProps) {
  const canDrag = use(DraggableRowsContext).has(props.id);
  return canDrag ? <Handle {...props} /> : props.children;
}

function Handle({ id, children, className, ariaLabel = "Drag to reorder" }: TableDragHandleProps) {
  const row = useRef<HTMLTableRowElement | null>(null);
  const firstCell = useRef<HTMLElement | null>(null);
  const { attributes, listeners, setNodeRef, setActivatorNodeRef, transform, transition } = useSortable({
    id,
    data: { nameRef: firstCell } satisfies SortedItemData,
  });
  const attach = useCallback(
    (element: HTMLElement | null) => {
      row.current = element?.closest("tr") ?? null;
      // The handle's cell may show the row's number, which changes with the move.
      firstCell.current = [...(row.current?.cells ?? [])].find((cell) => !cell.contains(element)) ?? null;
      setNodeRef(row.current);
      setActivatorNodeRef(element);
    },
    [setNodeRef, setActivatorNodeRef],
  );

  // Moves the row through the DOM, so that its content doesn't re-render.
  useLayoutEffect(() => {
    if (row.current)
      Object.assign(row.current.style, {
        transform: CSS.Translate.toString(transform) ?? "",
        transition: transition ?? "",
      });
  }, [transform, transition]);

  return (
    <button
      ref={attach}
      type="button"
      aria-label={ariaLabel}
      title={ariaLabel}
      {...attributes}
      {...listeners}
      className={classNames(styles.handle, className)}
      onPointerDown={(event: PointerEvent) => {
        event.stopPropagation();
        listeners?.onPointerDown?.(event);
      }}
    >
      <span aria-hidden="true">{children}</span>
    </button>
  );
}
