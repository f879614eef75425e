/*
 * Derives what the chat card shows from the store. `getChatCardState` collects a flat snapshot,
 * and `getChatButtonText` reads that snapshot and takes just the translations from the store, so
 * label and card agree on one state.
 */
import { composerMode } from "../../chat/composer/composer-mode";
import { getCurrentGreeting, isFeatureEnabled, isFormDisplayed } from "../../store/conditions";
import { quintaroChatId } from "../../store/ids";
import type { WidgetStore } from "../../store/widget-store";
import { getChatTeaserMessage, getShownAgent } from "../contact-card-data";

export function getChatCardState(store: WidgetStore) {
  const chat = store.getChat(quintaroChatId);
  const { availability, isPreview } = store.getApplicationState();
  const greeting = getCurrentGreeting(store);
  // The preview counts as connected, so it shows no placeholders. A greeting is passed on only
  // while the chat is not active and there is at least one quick reply to offer. A chat that does
  // not exist yet counts as inactive and not queued.
  return {
    ...getShownAgent(store),
    availability,
    showQueueInformation: chat?.properties.queued ?? false,
    queueWaitingTime: chat?.properties.queue?.waitingTime,
    isConnected: isPreview || store.getConnectionState() !== "disconnected",
    isChatActive: chat?.active ?? false,
    inputMode: composerMode(store, quintaroChatId),
    isPrechatDisplayed: isFormDisplayed(store, "prechat", quintaroChatId),
    isTicketFormDisplayed: isFormDisplayed(store, "ticket", quintaroChatId),
    chatHistoryEnabled: isFeatureEnabled(store, "chatHistory"),
    currentMessage: getChatTeaserMessage(store),
    unseenMessagesCount: store.getUnseenCount(quintaroChatId),
    activeInvitationQuickReply: !chat?.active && greeting?.properties.quickReplies?.length ? greeting : undefined,
  };
}

/** Undefined when the chat has nothing to offer. */
export function getChatButtonText(
  { localize }: WidgetStore,
  state: ReturnType<typeof getChatCardState>,
): string | undefined {
  // The first match wins, so the order matters: with 2 unseen messages in an active chat the label
  // is about the messages, not about going back. Where two texts are joined by `||`, the second is
  // used if the first is empty.
  const { inputMode } = state;
  const isOnline = state.availability === "online";
  if (state.unseenMessagesCount > 0) return localize("see_new_messages") || localize("new_messages");
  if (state.isChatActive) return localize("back_to_chat") || localize("go_to_chat");
  // "startChat" counts only while online. Offline it falls through, so with the ticket form
  // displayed and no prechat the label is that of the form, and with neither it is the history or
  // nothing.
  if (inputMode === "requestPrechat" || (isOnline && inputMode === "startChat"))
    return localize("embedded_greeting_accept");
  if (isOnline && inputMode === "startChatAgain") return localize("embedded_start_chat_again");
  if (inputMode === "text" || state.isPrechatDisplayed) return localize("embedded_greeting_accept");
  if (state.isTicketFormDisplayed) return localize("offline_form_submit_label");
  return state.chatHistoryEnabled ? localize("see_chat_history") : undefined;
}
