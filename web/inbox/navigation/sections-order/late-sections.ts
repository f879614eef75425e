import type { ComponentType } from "react";
import { showToast } from "@/design-system/toast/toasts";
import { logError } from "@/foundation/observability/log-error";
import { useInboxNavigationStore } from "@/stores/inbox-navigation";
import { type InboxSection, parseSectionsOrder } from "@/stores/inbox-sections-order";
import { AiAgentsNavigationItems } from "../ai-agents/AiAgentsNavigationItems";
import { TicketsNavigationItems } from "../tickets/TicketsNavigationItems";
import { ViewsNavigationItems } from "../views/ViewsNavigationItems";
import { saveInboxSectionsOrder } from "./save-sections-order";

/** The entries of the groups whose headers are there before. */
export const SECTION_ITEMS: Partial<Record<InboxSection, ComponentType>> = {
  tickets: TicketsNavigationItems,
  "ai-agents": AiAgentsNavigationItems,
  views: ViewsNavigationItems,
};

export async function changeSectionsOrder(ids: string[]): Promise<void> {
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
