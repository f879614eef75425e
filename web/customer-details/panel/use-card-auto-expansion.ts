import { useEffect } from "react";
import { useStableArray } from "@/foundation/query/hooks";
import { hasUnseenTrigger, recordTriggers } from "@/stores/auto-expansion";
import { useDetailPanelsStore } from "@/stores/detail-panels";
import type { AutoExpansion } from "./details-card-context";

/** Opens a card by itself when something new has happened in the conversation. */
export function useCardAutoExpansion(cardId: string, autoExpansion: AutoExpansion | undefined) {
  const { conversationKey = "", activeTriggers, opensOnFirstView } = autoExpansion ?? {};
  const triggers = useStableArray(activeTriggers ?? []);
  const isLoaded = activeTriggers !== undefined;
  // Judges the state that the effect is about to store, so that the first render is already right.
  const hasUnseen = useDetailPanelsStore(({ autoExpansions }) => {
    if (!activeTriggers) return false;
    const recorded = recordTriggers(autoExpansions[cardId], conversationKey, activeTriggers, opensOnFirstView);
    return hasUnseenTrigger(recorded, conversationKey, activeTriggers);
  });
  useEffect(() => {
    if (isLoaded)
      useDetailPanelsStore.getState().recordTriggers(cardId, conversationKey, [...triggers], opensOnFirstView);
  }, [isLoaded, cardId, conversationKey, triggers, opensOnFirstView]);

  return {
    isAutoExpanded: autoExpansion && hasUnseen,
    markTriggersSeen(): void {
      if (activeTriggers) useDetailPanelsStore.getState().markTriggersSeen(cardId, conversationKey, activeTriggers);
    },
  };
}
