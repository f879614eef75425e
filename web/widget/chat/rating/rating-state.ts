import { useState } from "react";
import { getCurrentChatId, isFeatureEnabled } from "../../store/conditions";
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
    discardUnsentRateComment(store);
    if (!store.getApplicationState("isPreview")) {
      const followStore = () => setChoice((latest) => (latest === next ? undefined : latest));
      store.requestUpdateChat(getCurrentChatId(store), { properties: next }, { source }).then(followStore, followStore);
    }
    return next.rate;
  }
  return { selected, toggleRate };
}

export function getUnsentRateComment(store: WidgetStore) {
  const { unsentRateComment, lastThread } = store.getChat(getCurrentChatId(store))?.properties ?? {};
  return unsentRateComment && unsentRateComment.thread === lastThread ? unsentRateComment : undefined;
}

export function discardUnsentRateComment(store: WidgetStore): void {
  if (getUnsentRateComment(store))
    store.updateChat(getCurrentChatId(store), { properties: { unsentRateComment: null } });
}

/** The comment's field closes without waiting for the result, so the chat keeps a comment that is refused. */
export function sendRateComment(store: WidgetStore, text: string, rate: Rate, { withRate = false } = {}): void {
  if (store.getApplicationState("isPreview")) return;
  const chatId = getCurrentChatId(store);
  const thread = store.getChat(chatId)?.properties.lastThread;
  discardUnsentRateComment(store);
  store
    .requestUpdateChat(chatId, { properties: { rateComment: text, ...(withRate && { rate }) } })
    .catch(() => store.updateChat(chatId, { properties: { unsentRateComment: { text, rate, thread } } }));
}

export function resendRateComment(store: WidgetStore): void {
  const unsent = getUnsentRateComment(store);
  // What refused the comment may have refused its rate too.
  const withRate = !store.getChat(getCurrentChatId(store))?.properties.rate;
  if (unsent) sendRateComment(store, unsent.text, unsent.rate, { withRate });
}
