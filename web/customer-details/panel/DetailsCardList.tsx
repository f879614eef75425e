import { SortableDragAndDrop } from "@/design-system/sortable-drag-and-drop/SortableDragAndDrop";
import type { SortableItemContent } from "@/design-system/sortable-drag-and-drop/SortableItem";
import { useDetailPanelsStore } from "@/stores/detail-panels";
import { reorderVisibleCards, useDetailsCardOrder } from "./card-order";
import styles from "./DetailsCards.module.css";
import { DetailsSkeleton } from "./DetailsPlaceholders";
import { DetailsCardContext, type DetailsPanelCard, type DetailsPanelSection } from "./details-card-context";
import { ScrollToDetailsCard } from "./scroll-to-card";

interface DetailsCardListProps {
  /** In their default order. */
  cards: DetailsPanelCard[];
  section: DetailsPanelSection;
}

/** The cards of a details panel, in the order that the agent has dragged them into. */
export function DetailsCardList({ cards, section }: DetailsCardListProps) {
  const order = useDetailsCardOrder(section, cards);

  if (cards.some(({ isPending }) => isPending)) return <DetailsSkeleton />;

  const items: Record<string, SortableItemContent> = {};
  for (const { id, content, ...card } of cards) {
    if (!content) continue;
    items[id] = (dragState) => (
      <DetailsCardContext value={{ ...dragState, ...card, section, panelId: id }}>
        <div data-card-id={dragState.isOverlay ? undefined : id}>{content}</div>
      </DetailsCardContext>
    );
  }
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
