import { createContext, type ReactNode, useMemo } from "react";
import type { StoreApi } from "zustand/vanilla";
import { classNames } from "../class-names";
import styles from "./SortableDragAndDrop.module.css";

export type SortableItemContent = (state: {
  isDragging: boolean;
  /** This is the copy that follows the pointer. */
  isOverlay: boolean;
  /** The drag handle. */
  draggableButton: ReactNode;
}) => ReactNode;

/** What each item shows, by its id. */
export const SortableItemsContext = createContext<Record<string, SortableItemContent>>({});

interface ItemElements {
  item: HTMLElement | null;
  /** Where the drag handle goes. */
  handlePlace: HTMLElement | null;
}

/** By the item's id. */
export type ItemElementsStore = StoreApi<Record<string, Partial<ItemElements>>>;

interface SortableItemProps {
  id: string;
  content?: SortableItemContent;
  isDragging: boolean;
  elements: ItemElementsStore;
}

/** An item in its list. It is there before the code that moves it, and stays the same element when that has loaded. */
export function SortableItem({ id, content, isDragging, elements }: SortableItemProps) {
  const { registerItem, draggableButton } = useMemo(() => {
    const register = (name: keyof ItemElements) => (element: HTMLElement | null) =>
      elements.setState((all) => ({ [id]: { ...all[id], [name]: element } }));
    return {
      registerItem: register("item"),
      draggableButton: <span ref={register("handlePlace")} className={styles["sortable-item__handle-place"]} />,
    };
  }, [id, elements]);
  return (
    <div ref={registerItem} className={classNames(isDragging && styles["sortable-item--active"])}>
      {content?.({ isDragging, isOverlay: false, draggableButton })}
    </div>
  );
}
