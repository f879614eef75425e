import { closestCenter, DndContext, type DragEndEvent, DragOverlay } from "@dnd-kit/core";
import { restrictToParentElement as keepInParent, restrictToVerticalAxis } from "@dnd-kit/modifiers";
import { SortableContext, verticalListSortingStrategy } from "@dnd-kit/sortable";
import { type ReactNode, useState } from "react";
import { createPortal } from "react-dom";
import { classNames } from "../class-names";
import { getDroppedOrder } from "./get-dropped-order";
import styles from "./SortableDragAndDrop.module.css";
import { SortableItem, type SortableItemContent } from "./SortableItem";
import { useSortingSensors } from "./use-sorting-sensors";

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

/** A vertical list that the user can reorder. The parent controls the order. */
export function SortableDragAndDrop({
  items,
  itemsIdOrder,
  onItemsChange,
  dragOverlayClassName,
  restrictToParentElement = false,
  overlayZIndex,
}: SortableDragAndDropProps): ReactNode {
  const [activeId, setActiveId] = useState<string | null>(null);
  const sensors = useSortingSensors();

  function handleDragEnd(event: DragEndEvent) {
    setActiveId(null);
    const order = getDroppedOrder(itemsIdOrder, event);
    if (order) onItemsChange(order);
  }

  return (
    <DndContext
      sensors={sensors}
      collisionDetection={closestCenter}
      modifiers={restrictToParentElement ? [restrictToVerticalAxis, keepInParent] : [restrictToVerticalAxis]}
      onDragStart={({ active }) => setActiveId(String(active.id))}
      onDragEnd={handleDragEnd}
      onDragCancel={() => setActiveId(null)}
    >
      <SortableContext items={itemsIdOrder} strategy={verticalListSortingStrategy}>
        {itemsIdOrder.map((id) => (
          <SortableItem key={id} id={id} isActive={id === activeId} renderContent={items[id]} />
        ))}
      </SortableContext>
      {createPortal(
        <DragOverlay zIndex={overlayZIndex}>
          {activeId !== null && (
            <div className={classNames(styles["sortable-drag-and-drop__overlay"], dragOverlayClassName)}>
              <SortableItem id={activeId} isOverlay renderContent={items[activeId]} />
            </div>
          )}
        </DragOverlay>,
        document.body,
      )}
    </DndContext>
  );
}
