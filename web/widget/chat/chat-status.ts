import { getCurrentAgent, isFeatureEnabled, isFormDisplayed } from "../store/conditions";
import { quintaroChatId } from "../store/ids";
import { fillText } from "../store/texts";
import type { WidgetStore } from "../store/widget-store";

/** The line under a message. Only the last read and the last delivered message have one. */
export function messageStatusText(store: WidgetStore, chatId: string, eventId: string): string | undefined {
  const event = store.getEvent(chatId, eventId);
  if (event?.type === "message_draft" && !event.serverId) {
    const lastDraft = store.getEvents(chatId).findLast(({ type }) => type === "message_draft");
    return lastDraft === event ? store.localize("not_sent_yet") : undefined;
  }
  if (!event?.own) return undefined;
  if (event.failed) return "Message not sent";
  if (event.seen) return store.getLastSeenEvent(chatId) === event ? store.localize("message_read") : undefined;
  return store.getLastDeliveredEvent(chatId) === event ? store.localize("message_delivered") : undefined;
}

/** The one line that the launcher bar shows for a chat. */
export function chatStatusText(chatId: string, store: WidgetStore): string {
  const chat = store.getChat(chatId);
  const agent = getCurrentAgent(store, chatId);
  if (chat?.properties.queued) return store.localize("embedded_waiting_for_operator");
  if (chat?.active && agent) return store.localize("embedded_chat_with", { operator: agent.name ?? "" });
  if (chat?.properties.ended) return store.localize("embedded_chat_ended");
  if (store.getApplicationState("availability") === "online") return store.localize("embedded_chat_now");
  const canLeaveMessage = isFeatureEnabled(store, "continuousChat") || isFeatureEnabled(store, "ticketForm");
  return store.localize(canLeaveMessage ? "embedded_leave_message" : "agents_not_available");
}

/** The chosen team's own queue message, else the general one, with the customer's place filled in. */
export function queueMessageText(store: WidgetStore): string {
  const groupField = store.getView("Chat/prechat")?.fields?.find(({ meta }) => meta === "groupSelect");
  const option = groupField?.options?.find(({ groupNumber }) => groupNumber === store.getApplicationState("group"));
  const template = option?.queueTemplate || store.localize("user_in_queue");
  const queue = store.getChat(quintaroChatId)?.properties.queue;
  return queue ? fillText(template, { number: queue.position, minutes: queue.waitingTime ?? 1 }) : template;
}

export const shouldShowQueueInformation = (store: WidgetStore, chatId: string): boolean =>
  Boolean(store.getChat(chatId)?.properties.queued);

/** Nobody is available, and no agent is in the chat. */
export function shouldShowOfflineInformation(store: WidgetStore, chatId: string): boolean {
  const hasAgent = store.getChat(chatId)?.active && getCurrentAgent(store, chatId);
  return (
    store.getApplicationState("availability") === "offline" && !hasAgent && !shouldShowQueueInformation(store, chatId)
  );
}

export const offlineInformationText = (store: WidgetStore): string =>
  store.localize(
    isFeatureEnabled(store, "continuousChat") ? "agents_not_available_continuous" : "agents_not_available",
  );

/** There is nothing to read and no way to write, so the offline text takes the list's place. */
export function shouldShowOfflineInfoEmptyState(store: WidgetStore, chatId: string): boolean {
  return (
    shouldShowOfflineInformation(store, chatId) &&
    !isFeatureEnabled(store, "continuousChat") &&
    store.getTimeline(chatId).length === 0
  );
}

/** A form before or after the chat waits for answers, and takes the composer's place. */
export const isBlockingFormDisplayed = (store: WidgetStore, chatId: string): boolean =>
  ["prechat", "postchat", "ticket", "offline"].some((formType) => isFormDisplayed(store, formType, chatId));
