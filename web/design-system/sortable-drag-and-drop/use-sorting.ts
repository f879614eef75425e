import {
  type Active,
  type Announcements,
  type CollisionDetection,
  closestCenter,
  type DndContextProps,
  type KeyboardCoordinateGetter,
  KeyboardSensor,
  type Over,
  PointerSensor,
  rectIntersection,
  useSensor,
  useSensors,
} from "@dnd-kit/core";
import { sortableKeyboardCoordinates } from "@dnd-kit/sortable";
import { type RefObject, useEffect, useState } from "react";
import { getDroppedOrder } from "./get-dropped-order";

/** What an item passes to `useSortable` as its data. */
export interface SortedItemData {
  /** What shows the item's name first. */
  nameRef: RefObject<HTMLElement | null>;
}

export function getItemName({ nameRef }: Partial<SortedItemData>): string {
  // biome-ignore lint/performance/useDomNodeTextContent: its lines tell the title from the rest.
  return nameRef?.current?.innerText.trim().split(/[\n\t]/)[0] || "The item";
}

const getName = ({ data }: Active) => getItemName({ ...data.current });

function describePosition({ data }: Active | Over): string {
  const { index, items } = data.current?.sortable ?? { index: 0, items: [] };
  return `position ${index + 1} of ${items.length}`;
}

const announcements: Announcements = {
  onDragStart: ({ active }) => `Picked up ${getName(active)}.`,
  onDragOver: ({ active, over }) => (over ? `${getName(active)} is at ${describePosition(over)}.` : undefined),
  onDragEnd: ({ active, over }) => `${getName(active)} was dropped at ${describePosition(over ?? active)}.`,
  onDragCancel: ({ active }) => `Cancelled. ${getName(active)} is back at ${describePosition(active)}.`,
};

/** An item without content, such as a card that has nothing to show, would end the way. */
const skipEmptyItems: KeyboardCoordinateGetter = (event, { context, ...move }) => {
  const droppableRects = new Map([...context.droppableRects].filter(([, { height }]) => height > 0));
  return sortableKeyboardCoordinates(event, { ...move, context: { ...context, droppableRects } });
};

/** An arrow key puts the item on the next one, whose center may be far away if it is taller. */
const findTarget: CollisionDetection = (move) => {
  const targets = move.pointerCoordinates ? [] : rectIntersection(move);
  return targets.length > 0 ? targets : closestCenter(move);
};

/** The sensors read the key's code, and overlays its name. */
const sendKey = (code: string) => document.dispatchEvent(new KeyboardEvent("keydown", { code }));

/**
 * Escape only cancels the move, and doesn't reach the popover or dialog around the list. A press elsewhere ends a move by
 * keyboard, as Tab does, or it would take its keys from the text that is written there.
 */
function useKeysOfMove(isMoving: boolean): void {
  useEffect(() => {
    if (!isMoving) return;
    const handlePointerDown = () => sendKey("Tab");
    function handleKeyDown(event: KeyboardEvent): void {
      if (event.key !== "Escape") return;
      event.preventDefault();
      event.stopImmediatePropagation();
      sendKey("Escape");
    }
    window.addEventListener("keydown", handleKeyDown, true);
    window.addEventListener("pointerdown", handlePointerDown, true);
    return () => {
      window.removeEventListener("keydown", handleKeyDown, true);
      window.removeEventListener("pointerdown", handlePointerDown, true);
    };
  }, [isMoving]);
}

/** Sorts a list by pointer and by keyboard. Returns the id of the item that is being moved, and the context's props. */
export function useSorting(order: readonly string[], onReorder: (order: string[], movedId: string) => void) {
  const [activeId, setActiveId] = useState<string | null>(null);
  const sensors = useSensors(useSensor(PointerSensor), useSensor(KeyboardSensor, { coordinateGetter: skipEmptyItems }));
  useKeysOfMove(activeId !== null);

  const contextProps: DndContextProps = {
    sensors,
    collisionDetection: findTarget,
    accessibility: { announcements },
    onDragStart: ({ active }) => setActiveId(String(active.id)),
    onDragEnd(event) {
      setActiveId(null);
      const newOrder = getDroppedOrder(order, event);
      if (newOrder) onReorder(newOrder, String(event.active.id));
    },
    onDragCancel: () => setActiveId(null),
  };
  return { activeId, contextProps };
}
