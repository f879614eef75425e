import { type ComponentProps, lazy, Suspense } from "react";
import type { SortableDragAndDrop as Sortable } from "./SortableDragAndDrop";

const SortableDragAndDrop = lazy(async () => ({
  default: (await import("./SortableDragAndDrop")).SortableDragAndDrop,
}));

/** The same list for screens that open with the page: it can be read at once, and dragged when the rest has arrived. */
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
