import { memo } from "react";
import { SortableDragAndDrop } from "@/design-system/sortable-drag-and-drop/SortableDragAndDrop";
import type { SortableItemContent } from "@/design-system/sortable-drag-and-drop/SortableItem";
import { showToast } from "@/design-system/toast/toasts";
import { logError } from "@/foundation/observability/log-error";
import { useInboxNavigationStore } from "@/stores/inbox-navigation";
import { type InboxSection, parseSectionsOrder } from "@/stores/inbox-sections-order";
import { AiAgentsNavigationSection } from "../ai-agents/AiAgentsNavigationSection";
import { ChatsNavigationSection } from "../chats/ChatsNavigationSection";
import { TicketsNavigationSection } from "../tickets/TicketsNavigationSection";
import { ViewsNavigationSection } from "../views/ViewsNavigationSection";
import { saveInboxSectionsOrder } from "./save-sections-order";

const SECTIONS: Record<InboxSection, SortableItemContent> = {
  chats: (dragProps) => <ChatsNavigationSection {...dragProps} />,
  tickets: (dragProps) => <TicketsNavigationSection {...dragProps} />,
  "ai-agents": (dragProps) => <AiAgentsNavigationSection {...dragProps} />,
  views: (dragProps) => <ViewsNavigationSection {...dragProps} />,
};

async function handleSectionsOrderChange(ids: string[]): Promise<void> {
  const order = parseSectionsOrder(ids);
  if (!order) return;
  const { sectionsOrder: previous, setSectionsOrder } = useInboxNavigationStore.getState();
  setSectionsOrder(order);
  try {
    await saveInboxSectionsOrder(order);
  } catch (error) {
    logError("Failed to save inbox sections order", error);
    // A later drag has its own save, which includes this change.
    if (useInboxNavigationStore.getState().sectionsOrder !== order) return;
    setSectionsOrder(previous);
    showToast({ kind: "error", content: "Couldn't save the order of sections. Try again." });
  }
}

/** Memoized, so that a navigation renders the groups but not the drag-and-drop tree around them. */
export const SortableInboxSections = memo(function SortableInboxSections() {
  const order = useInboxNavigationStore((state) => state.sectionsOrder);
  return <SortableDragAndDrop items={SECTIONS} itemsIdOrder={order} onItemsChange={handleSectionsOrderChange} />;
});
