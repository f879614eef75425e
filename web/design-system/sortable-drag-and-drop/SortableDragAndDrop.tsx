import { DndContext, DragOverlay } from "@dnd-kit/core";
import { restrictToParentElement as keepInParent, restrictToVerticalAxis } from "@dnd-kit/modifiers";
import { SortableContext, verticalListSortingStrategy } from "@dnd-kit/sortable";
import type { ReactNode } from "react";
import { createPortal } from "react-dom";
import { classNames } from "../class-names";
import styles from "./SortableDragAndDrop.module.css";
import { SortableItem, type SortableItemContent } from "./SortableItem";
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

/** A vertical list that the user can reorder. The parent controls the order. */
export function SortableDragAndDrop({
  items,
  itemsIdOrder,
  onItemsChange,
  dragOverlayClassName,
  restrictToParentElement = false,
  overlayZIndex,
}: SortableDragAndDropProps): ReactNode {
  const { activeId, contextProps } = useSorting(itemsIdOrder, (order) => onItemsChange(order));
  return (
    <DndContext
      {...contextProps}
      modifiers={restrictToParentElement ? [restrictToVerticalAxis, keepInParent] : [restrictToVerticalAxis]}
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
