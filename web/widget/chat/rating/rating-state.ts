import { useState } from "react";
import { getCurrentChatId, isFeatureEnabled } from "../../store/conditions";
import { addSystemNotice } from "../../store/customer-actions";
import type { Rate } from "../../store/records.types";
import { useWidgetSelector, useWidgetStore } from "../../store/store-context";
import type { WidgetStore } from "../../store/widget-store";

const MESSAGES_BEFORE_PROMPT = 3;

export type RateSource = "agent_bar" | "prompt";

/** The customer is asked to rate once the conversation is under way. */
export function shouldShowRatingPrompt(store: WidgetStore, chatId: string): boolean {
  const chat = store.getChat(chatId);
  if (!isFeatureEnabled(store, "rating") || !chat?.active || chat.properties.rate) return false;
  const { currentAgent, lastThread = null } = chat.properties;
  const replies = store
    .getEvents(chatId)
    .filter(({ author, thread }) => author === currentAgent && thread === lastThread);
  return replies.length >= MESSAGES_BEFORE_PROMPT;
}

/** The rate on display: it changes at once, and returns to the stored one when the request fails. */
export function useChatRate(source: RateSource) {
  const store = useWidgetStore();
  const chatRate = useWidgetSelector((store) => store.getChat(getCurrentChatId(store))?.properties.rate ?? null);
  const [choice, setChoice] = useState<{ rate: Rate | null }>();
  const selected = choice ? choice.rate : chatRate;

  /** Returns the new rate: null when the selected one was pressed again. */
  function toggleRate(pressed: Rate): Rate | null {
    const next = { rate: pressed === selected ? null : pressed };
    setChoice(next);
    if (!store.getApplicationState("isPreview")) {
      const followStore = () => setChoice((latest) => (latest === next ? undefined : latest));
      store.requestUpdateChat(getCurrentChatId(store), { properties: next }, { source }).then(followStore, followStore);
    }
    return next.rate;
  }
  return { selected, toggleRate };
}

/** The comment's field closes without waiting for the result, so a failure shows in the conversation. */
export function sendRateComment(store: WidgetStore, rateComment: string): void {
  if (store.getApplicationState("isPreview")) return;
  store
    .requestUpdateChat(getCurrentChatId(store), { properties: { rateComment } })
    .catch(() => addSystemNotice(store, store.localize("lost_connection")));
}
