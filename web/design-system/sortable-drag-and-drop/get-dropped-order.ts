import type { DragEndEvent } from "@dnd-kit/core";
import { arrayMove } from "@dnd-kit/sortable";

/** The order after a drop, or null when nothing has moved. */
export function getDroppedOrder(order: readonly string[], { active, over }: DragEndEvent): string[] | null {
  if (!over || over.id === active.id) return null;
  const from = order.indexOf(String(active.id));
  const to = order.indexOf(String(over.id));
  return from >= 0 && to >= 0 ? arrayMove([...order], from, to) : null;
}
