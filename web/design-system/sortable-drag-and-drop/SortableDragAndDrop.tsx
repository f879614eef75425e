import { type ReactNode, useState } from "react";
import { createStore } from "zustand/vanilla";
import { useStableArray } from "@/foundation/query/hooks";
import { lazyWhenOnline } from "@/foundation/react/lazy-when-online";
import { useLatest } from "@/foundation/react/use-latest";
import { ContentBoundary } from "../content-boundary/ContentBoundary";
import { type ItemElementsStore, SortableItem, type SortableItemContent, SortableItemsContext } from "./SortableItem";

const Sorter = lazyWhenOnline(async () => (await import("./Sorter")).Sorter);

export interface SortableItemsProps {
  /** What each item shows, by its id. */
  items: Record<string, SortableItemContent>;
  itemsIdOrder: string[];
  onItemsChange: (itemsIdOrder: string[]) => void;
}

export interface DragOptions {
  dragOverlayClassName?: string;
  restrictToParentElement?: boolean;
  overlayZIndex?: number;
}

interface SortableDragAndDropProps extends SortableItemsProps, DragOptions {
  /** Leaves the items where they are, and doesn't load the code that moves them. */
  isLocked?: boolean;
}

/** A vertical list that the user can reorder once the code for that has loaded. The parent controls the order. */
export function SortableDragAndDrop({
  items,
  itemsIdOrder,
  onItemsChange,
  isLocked = false,
  ...options
}: SortableDragAndDropProps): ReactNode {
  const order = useStableArray(itemsIdOrder) as string[];
  const onReorder = useLatest(onItemsChange);
  const [elements] = useState((): ItemElementsStore => createStore(() => ({})));
  const [draggedId, setDraggedId] = useState<string | null>(null);
  return (
    <>
      {order.map((id) => (
        <SortableItem key={id} id={id} content={items[id]} isDragging={id === draggedId} elements={elements} />
      ))}
      {!isLocked && (
        <ContentBoundary>
          <SortableItemsContext value={items}>
            <Sorter {...options} order={order} elements={elements} onReorder={onReorder} onDrag={setDraggedId} />
          </SortableItemsContext>
        </ContentBoundary>
      )}
    </>
  );
}
