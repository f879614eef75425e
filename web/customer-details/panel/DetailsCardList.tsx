/*
 * Lays out a panel's cards in their saved order and lets the agent drag them. Each card with
 * content becomes a render function that takes the drag state and wraps the content in CardPlace,
 * which passes that state and the card's settings down by context. A finished drag goes to the
 * panels store under the section.
 */
import { type ReactNode, useMemo } from "react";
import { SortableDragAndDrop } from "@/design-system/sortable-drag-and-drop/SortableDragAndDrop";
import type { SortableItemContent } from "@/design-system/sortable-drag-and-drop/SortableItem";
import { useDetailPanelsStore } from "@/stores/detail-panels";
import { reorderVisibleCards, useDetailsCardOrder } from "./card-order";
import styles from "./DetailsCards.module.css";
import { DetailsSkeleton } from "./DetailsPlaceholders";
import {
  DetailsCardContext,
  type DetailsCardState,
  type DetailsPanelCard,
  type DetailsPanelSection,
} from "./details-card-context";
import { ScrollToDetailsCard } from "./scroll-to-card";

/** Its content renders again only for a change of its own. */
function CardPlace({ children, ...state }: DetailsCardState & { children: ReactNode }) {
  const { isDragging, isOverlay, draggableButton, section, panelId, defaultIsClosed, autoExpansion } = state;
  // The rest object is new in each render, so it can't be the context value itself: consumers
  // would render again every time. A field added to the card state has to be added in all three
  // lists here.
  const value = useMemo(
    () => ({ isDragging, isOverlay, draggableButton, section, panelId, defaultIsClosed, autoExpansion }),
    [isDragging, isOverlay, draggableButton, section, panelId, defaultIsClosed, autoExpansion],
  );
  // The copy under the pointer has no data-card-id, so a search by that attribute finds the card
  // in its place.
  return (
    <DetailsCardContext value={value}>
      <div data-card-id={isOverlay ? undefined : panelId}>{children}</div>
    </DetailsCardContext>
  );
}

interface DetailsCardListProps {
  /** In their default order. */
  cards: DetailsPanelCard[];
  section: DetailsPanelSection;
}

/** The cards of a details panel, in the order that the agent has dragged them into. */
export function DetailsCardList({ cards, section }: DetailsCardListProps) {
  const order = useDetailsCardOrder(section, cards);

  // One pending card holds back the whole panel, so cards don't shift as others load.
  if (cards.some(({ isPending }) => isPending)) return <DetailsSkeleton />;

  const items: Record<string, SortableItemContent> = {};
  for (const { id, content, ...card } of cards) {
    // A card without content gets no entry, and the filter below drops its id from the order
    // passed to the drag area.
    if (!content) continue;
    items[id] = (dragState) => (
      <CardPlace {...dragState} {...card} section={section} panelId={id}>
        {content}
      </CardPlace>
    );
  }
  // A drag reports just the ids on show, so they are combined with the full order before saving;
  // stored alone, they would lose the hidden cards.
  return (
    <div>
      <ScrollToDetailsCard />
      <SortableDragAndDrop
        items={items}
        itemsIdOrder={order.filter((id) => id in items)}
        dragOverlayClassName={styles.dragged}
        onItemsChange={(visible) =>
          useDetailPanelsStore.getState().setOrder(section, reorderVisibleCards(order, visible))
        }
      />
    </div>
  );
}
