import { type ComponentProps, lazy, Suspense } from "react";
import type { SortableDragAndDrop as Sortable } from "./SortableDragAndDrop";

const SortableDragAndDrop = lazy(async () => ({
  default: (await import("./SortableDragAndDrop")).SortableDragAndDrop,
}));

/** A lazy variant for the first screen: it renders immediately and becomes draggable once its code has loaded. */
export function LazySortableDragAndDrop(props: ComponentProps<typeof Sortable>) {
  const { items, itemsIdOrder } = props;
  const still = itemsIdOrder.map((id) => (
    <div key={id}>{items[id]?.({ isDragging: false, isOverlay: false, draggableButton: null })}</div>
  ));
  return (
    <Suspense fallback={still}>
      <SortableDragAndDrop {...props} />
    </Suspense>
  );
}
