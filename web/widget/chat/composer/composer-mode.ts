/*
 * Works out from the store what a chat's composer offers, without changing anything, so it can run
 * inside a selector. composerMode is a chain of early returns in which the order is the logic:
 * each check relies on the earlier ones having failed, and moving one changes the result for chats
 * that match several. It deals with active chats first, then with forms and ended chats, and last
 * with greetings and continuous chats.
 */
import { getFeature, isFeatureEnabled, isZideVazWidgetAllowed } from "../../store/conditions";
import { isWritingMessage } from "../../store/drafts";
import { mirroweChatId, quintaroChatId } from "../../store/ids";
import type { StoredChat } from "../../store/records.types";
import type { WidgetStore } from "../../store/widget-store";
import { isBlockingFormDisplayed, shouldShowQueueInformation } from "../chat-status";

export type ComposerMode = "text" | "startChat" | "startChatAgain" | "requestPrechat" | null;

/**
 * Looks at the newest event that is neither the customer's own nor a system message. Its fixed
 * answers bind only while its author is still the current agent, so after a handover the customer
 * can type again.
 */
function mustPickReply(store: WidgetStore, { id, properties }: StoredChat): boolean {
  const last = store.getEvents(id).findLast(({ own, type }) => !own && type !== "system_message");
  return Boolean(last?.properties.useFixedAnswers) && last?.author === properties.currentAgent;
}

/** What the composer offers; null hides it. */
export function composerMode(store: WidgetStore, chatId: string): ComposerMode {
  const chat = store.getChat(chatId);
  const { hideTextComposer, availability } = store.getApplicationState();
  const isContinuous = isFeatureEnabled(store, "continuousChat");
  const isRuxoApp = isZideVazWidgetAllowed(store);
  const needsPrechat = isFeatureEnabled(store, "preChatForm");
  const isOffline = availability === "offline";
  if (!chat || hideTextComposer) return null;
  // Stands before the queue, form and ended checks, so none of them takes the field away while
  // this holds.
  if (isWritingMessage(store, chatId)) return "text";
  // A continuous chat keeps what is written in the queue for the agent who comes.
  if (shouldShowQueueInformation(store, chatId) && !isContinuous && !isRuxoApp) return null;

  const { ended, isAnsweringQuestion, starting } = chat.properties;
  // Only an explicit false hides the field. If the feature or its setting is missing, the chat
  // goes on to the checks below.
  if (
    chatId === mirroweChatId &&
    !ended &&
    getFeature(store, "mirroweIntegration")?.properties.showTextField === false
  ) {
    return isAnsweringQuestion ? "text" : null;
  }
  if (chat.active) return mustPickReply(store, chat) ? null : "text";

  const lastForm = store.getEvents(quintaroChatId).findLast(({ type }) => type === "form");
  const followsPostchat = lastForm?.properties.formType === "postchat";
  if (isBlockingFormDisplayed(store, chatId)) {
    if (!isRuxoApp || !followsPostchat) return null;
    return needsPrechat ? "startChatAgain" : "text";
  }
  // An ended continuous chat without a prechat form passes this check, unless it is the mirrowe
  // chat, and can still reach "text" at the end.
  if (ended && (!isContinuous || needsPrechat || chatId === mirroweChatId)) {
    return isRuxoApp && !needsPrechat ? "text" : "startChatAgain";
  }
  const last = store.getLastEvent(chatId);
  // The chat begins once its first message has arrived, and the customer may go on writing meanwhile.
  if (last?.type === "message" && last.own && !last.serverId) return "text";
  if (!isContinuous && isOffline) return null;

  if (starting || last?.properties.invitation || last?.properties.welcomeMessage) {
    if (needsPrechat && isFeatureEnabled(store, "preChatAfterGreeting")) return "requestPrechat";
    // The bot speaks first, so there is nothing to write until it is started.
    return chatId === mirroweChatId && !starting ? "startChat" : "text";
  }
  if (!isContinuous) return null;
  // From here on the chat is continuous. Being offline rules out only the prechat request, and
  // without that form the customer may write at any hour.
  if (needsPrechat) return isOffline ? null : "requestPrechat";
  return "text";
}
