import { DndContext, DragOverlay } from "@dnd-kit/core";
import { restrictToParentElement as keepInParent, restrictToVerticalAxis } from "@dnd-kit/modifiers";
import { SortableContext, verticalListSortingStrategy } from "@dnd-kit/sortable";
import { memo, type ReactNode, type RefObject } from "react";
import { createPortal } from "react-dom";
import { useStableArray } from "@/foundation/query/hooks";
import { useLatest } from "@/foundation/react/use-latest";
import { classNames } from "../class-names";
import styles from "./SortableDragAndDrop.module.css";
import { SortableItem, type SortableItemContent, SortableItemsContext } from "./SortableItem";
import { useSorting } from "./use-sorting";

export interface SortableItemsProps {
  /** What each item shows, by its id. */
  items: Record<string, SortableItemContent>;
  itemsIdOrder: string[];
  onItemsChange: (itemsIdOrder: string[]) => void;
}

interface SortableDragAndDropProps extends SortableItemsProps {
  dragOverlayClassName?: string;
  restrictToParentElement?: boolean;
  overlayZIndex?: number;
}

interface SorterProps extends Omit<SortableDragAndDropProps, "items" | "itemsIdOrder" | "onItemsChange"> {
  order: string[];
  onReorder: RefObject<(order: string[]) => void>;
}

/** Memoized: what the items show changes far more often than their order. */
const Sorter = memo(function Sorter({
  order,
  onReorder,
  dragOverlayClassName,
  restrictToParentElement = false,
  overlayZIndex,
}: SorterProps) {
  const { activeId, contextProps } = useSorting(order, (newOrder) => onReorder.current(newOrder));
  return (
    <DndContext
      {...contextProps}
      modifiers={restrictToParentElement ? [restrictToVerticalAxis, keepInParent] : [restrictToVerticalAxis]}
    >
      <SortableContext items={order} strategy={verticalListSortingStrategy}>
        {order.map((id) => (
          <SortableItem key={id} id={id} isActive={id === activeId} />
        ))}
      </SortableContext>
      {createPortal(
        <DragOverlay zIndex={overlayZIndex}>
          {activeId !== null && (
            <div className={classNames(styles["sortable-drag-and-drop__overlay"], dragOverlayClassName)}>
              <SortableItem id={activeId} isOverlay />
            </div>
          )}
        </DragOverlay>,
        document.body,
      )}
    </DndContext>
  );
});

/** A vertical list that the user can reorder. The parent controls the order. */
export function SortableDragAndDrop({
  items,
  itemsIdOrder,
  onItemsChange,
  ...options
}: SortableDragAndDropProps): ReactNode {
  const order = useStableArray(itemsIdOrder) as string[];
  const onReorder = useLatest(onItemsChange);
  return (
    <SortableItemsContext value={items}>
      <Sorter {...options} order={order} onReorder={onReorder} />
    </SortableItemsContext>
  );
}
