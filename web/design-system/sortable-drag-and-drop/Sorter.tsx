/*
 * Adds dragging to a list whose items are already on the page. `ItemMover` takes the elements that
 * `SortableItem` put in the shared store, registers them with dnd-kit, writes their shifts
 * straight to their styles and portals a handle into the place kept for it. `useSorting` holds the
 * state of the move, from which `Sorter` reports the active id through `onDrag` and draws a copy
 * of that item under `document.body`. A drop goes out through `onReorder`, and the list changes
 * once the parent passes a new `order`.
 */
import { DndContext, DragOverlay } from "@dnd-kit/core";
import { restrictToParentElement as keepInParent, restrictToVerticalAxis } from "@dnd-kit/modifiers";
import { SortableContext, useSortable, verticalListSortingStrategy } from "@dnd-kit/sortable";
import { CSS } from "@dnd-kit/utilities";
import { type ComponentPropsWithRef, memo, type RefObject, useContext, useLayoutEffect, useRef } from "react";
import { createPortal } from "react-dom";
import { useStore } from "zustand";
import { DragDotsIcon } from "@/icons/lib/DragDotsIcon";
import { classNames } from "../class-names";
import { Icon } from "../icon/Icon";
import type { DragOptions } from "./SortableDragAndDrop";
import styles from "./SortableDragAndDrop.module.css";
import { type ItemElementsStore, SortableItemsContext } from "./SortableItem";
import { getItemName, type SortedItemData, useSorting } from "./use-sorting";

/**
 * `className` comes after the spread props, so a caller can't replace the handle's style. The
 * overlay renders it without listeners, as a mere picture of the handle.
 */
const Handle = (props: ComponentPropsWithRef<"button">) => (
  <button type="button" {...props} className={styles["sortable-item__draggable"]}>
    <Icon source={DragDotsIcon} size="small" />
  </button>
);

/** Moves an item that is in the list already, and adds its handle. */
function ItemMover({ id, elements }: { id: string; elements: ItemElementsStore }) {
  // The entry is missing until the item's refs have run, and its elements become null when they
  // unmount, so both must be allowed to be absent.
  const { item = null, handlePlace } = useStore(elements, (all) => all[id]) ?? {};
  const nameRef = useRef<HTMLElement>(null);
  const { attributes, listeners, setNodeRef, setActivatorNodeRef, transform, transition } = useSortable({
    id,
    data: { nameRef } satisfies SortedItemData,
  });
  // The item's element is rendered by another component, so it can't take `setNodeRef` as its ref.
  // A layout effect hands it over before paint, and again if the element is replaced.
  useLayoutEffect(() => {
    nameRef.current = item;
    setNodeRef(item);
  }, [item, setNodeRef]);
  const shift = CSS.Translate.toString(transform);
  // Writing the styles here moves the item without rendering its content again. The empty strings
  // matter: they remove the last shift when dnd-kit has none to give, where skipping the write
  // would leave the item displaced.
  useLayoutEffect(() => {
    if (item) Object.assign(item.style, { transform: shift ?? "", transition: transition ?? "" });
  }, [item, shift, transition]);
  // Content that doesn't render `draggableButton` has no place for a handle. Its item stays
  // registered, so others can still be dropped on it.
  if (!handlePlace) return null;
  return createPortal(
    <Handle
      ref={setActivatorNodeRef}
      aria-label="Drag to reorder"
      title="Drag to reorder"
      // Reading the item's name causes a layout, so it waits until somebody needs it.
      onFocus={({ currentTarget }) => {
        // Set on the element itself, so the label names the item from the first focus on, such as
        // "Drag to reorder: Chats".
        currentTarget.ariaLabel = `Drag to reorder: ${getItemName({ nameRef })}`;
      }}
      {...attributes}
      {...listeners}
    />,
    handlePlace,
  );
}

/**
 * Reads the content from context, so the copy follows changes to what the item shows even though
 * `Sorter` is memoized and doesn't get the items as a prop.
 */
const Copy = ({ id }: { id: string }) =>
  useContext(SortableItemsContext)[id]?.({ isDragging: false, isOverlay: true, draggableButton: <Handle /> });

interface SorterProps extends DragOptions {
  order: string[];
  elements: ItemElementsStore;
  /**
   * A ref, not the function itself, so that a new callback from the parent doesn't defeat the
   * memo. It is read at the time of the drop.
   */
  onReorder: RefObject<(order: string[]) => void>;
  /** Gets the id of the item that is being dragged. */
  onDrag: (id: string | null) => void;
}

/** Memoized: what the items show changes far more often than their order. */
export const Sorter = memo(function Sorter({
  order,
  elements,
  onReorder,
  onDrag,
  dragOverlayClassName,
  restrictToParentElement = false,
  overlayZIndex,
}: SorterProps) {
  const { activeId, contextProps } = useSorting(order, (newOrder) => onReorder.current(newOrder));
  // The cleanup reports null when the move ends, and also when the sorter unmounts in the middle
  // of one, for example because the list gets locked. Otherwise the item would keep its dragged
  // look.
  useLayoutEffect(() => {
    if (activeId === null) return;
    onDrag(activeId);
    return () => onDrag(null);
  }, [activeId, onDrag]);
  return (
    <DndContext
      {...contextProps}
      modifiers={restrictToParentElement ? [restrictToVerticalAxis, keepInParent] : [restrictToVerticalAxis]}
    >
      <SortableContext items={order} strategy={verticalListSortingStrategy}>
        {order.map((id) => (
          <ItemMover key={id} id={id} elements={elements} />
        ))}
      </SortableContext>
      {createPortal(
        <DragOverlay zIndex={overlayZIndex}>
          {activeId !== null && (
            <div className={classNames(styles["sortable-drag-and-drop__overlay"], dragOverlayClassName)}>
              <div className={styles["sortable-item--overlay"]}>
                <Copy id={activeId} />
              </div>
            </div>
          )}
        </DragOverlay>,
        document.body,
      )}
    </DndContext>
  );
});
