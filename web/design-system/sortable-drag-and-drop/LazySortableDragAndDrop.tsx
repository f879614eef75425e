import { type ComponentProps, Suspense } from "react";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import type { SortableDragAndDrop as Sortable } from "./SortableDragAndDrop";

const SortableDragAndDrop = lazyWithRetry(async () => (await import("./SortableDragAndDrop")).SortableDragAndDrop);

interface LazySortableProps extends ComponentProps<typeof Sortable> {
  /** Keeps the focus out of the items while the code loads, since they would lose it. For a panel that has just opened. */
  isInertAtFirst?: boolean;
}

/** A lazy variant for the first screen: it renders immediately and becomes draggable once its code has loaded. */
export function LazySortableDragAndDrop({ isInertAtFirst, ...props }: LazySortableProps) {
  const { items, itemsIdOrder } = props;
  const still = itemsIdOrder.map((id) => (
    <div key={id} inert={isInertAtFirst}>
      {items[id]?.({ isDragging: false, isOverlay: false, draggableButton: null })}
    </div>
  ));
  return (
    <Suspense fallback={still}>
      <SortableDragAndDrop {...props} />
    </Suspense>
  );
}
