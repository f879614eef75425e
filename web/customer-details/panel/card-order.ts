import { useEffect } from "react";
import { useDetailPanelsStore } from "@/stores/detail-panels";
import type { DetailsPanelCard, DetailsPanelSection } from "./details-card-context";

/** Places each card that the stored order lacks after its nearest predecessor. Without any, returns `stored` itself. */
export function mergeCardOrder(stored: string[], ids: string[]): string[] {
  if (ids.every((id) => stored.includes(id))) return stored;
  const order = stored.filter((id) => ids.includes(id));
  ids.forEach((id, at) => {
    if (!order.includes(id)) order.splice(order.indexOf(ids[at - 1] ?? "") + 1, 0, id);
  });
  return order;
}

/** Applies a new order of the visible cards, leaving the others in their places. */
export function reorderVisibleCards(order: string[], visible: string[]): string[] {
  const remaining = [...visible];
  return order.map((id) => (visible.includes(id) ? (remaining.shift() ?? id) : id));
}

/** The section's card order, which is kept in step with the given cards. */
export function useDetailsCardOrder(section: DetailsPanelSection, cards: DetailsPanelCard[]): string[] {
  const stored = useDetailPanelsStore((store) => store.panels[section].order);
  const ids = cards.map(({ id }) => id);
  const order = mergeCardOrder(stored, ids);
  useEffect(() => {
    if (order === stored) return;
    const { panels, setOrder, setPanelState } = useDetailPanelsStore.getState();
    setOrder(section, order);
    for (const { id, defaultIsClosed } of cards) {
      if (!stored.includes(id) && !panels[section].states[id]) setPanelState(section, id, !defaultIsClosed);
    }
  }, [section, cards, order, stored]);
  return order;
}
