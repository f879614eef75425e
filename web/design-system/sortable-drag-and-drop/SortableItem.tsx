import { useSortable } from "@dnd-kit/sortable";
import { CSS } from "@dnd-kit/utilities";
import { useMergeRefs } from "@floating-ui/react";
import { createContext, type ReactNode, useContext, useRef } from "react";
import { DragDotsIcon } from "@/icons/lib/DragDotsIcon";
import { classNames } from "../class-names";
import { Icon } from "../icon/Icon";
import styles from "./SortableDragAndDrop.module.css";
import { getItemName, type SortedItemData } from "./use-sorting";

export type SortableItemContent = (state: {
  isDragging: boolean;
  /** This is the copy that follows the pointer. */
  isOverlay: boolean;
  /** The drag handle. */
  draggableButton: ReactNode;
}) => ReactNode;

/** What each item shows, by its id. */
export const SortableItemsContext = createContext<Record<string, SortableItemContent>>({});

function Content({ id, ...state }: Parameters<SortableItemContent>[0] & { id: string }) {
  return useContext(SortableItemsContext)[id]?.(state);
}

interface SortableItemProps {
  id: string;
  isActive?: boolean;
  isOverlay?: boolean;
}

export function SortableItem({ id, isActive = false, isOverlay = false }: SortableItemProps) {
  const elementRef = useRef<HTMLDivElement>(null);
  const { attributes, listeners, setNodeRef, setActivatorNodeRef, transform, transition, isDragging } = useSortable({
    id,
    data: { nameRef: elementRef } satisfies SortedItemData,
  });
  const attach = useMergeRefs([elementRef, setNodeRef]);
  const draggableButton = (
    <button
      ref={setActivatorNodeRef}
      type="button"
      aria-label="Drag to reorder"
      title="Drag to reorder"
      // Reading the item's name causes a layout, so it waits until somebody needs it.
      onFocus={({ currentTarget }) => {
        currentTarget.ariaLabel = `Drag to reorder: ${getItemName({ nameRef: elementRef })}`;
      }}
      {...attributes}
      {...listeners}
      className={styles["sortable-item__draggable"]}
    >
      <Icon source={DragDotsIcon} size="small" />
    </button>
  );
  return (
    <div
      ref={attach}
      style={{ transform: CSS.Translate.toString(transform), transition }}
      className={classNames(isActive && styles["sortable-item--active"], isOverlay && styles["sortable-item--overlay"])}
    >
      <Content {...{ id, isDragging, isOverlay, draggableButton }} />
    </div>
  );
}
