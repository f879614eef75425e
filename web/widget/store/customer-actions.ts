import { newRequestId } from "@/foundation/async/request-id";
import { getCurrentChatId, getFeature } from "./conditions";
import { quintaroChatId } from "./ids";
import type { CustomerField, EventProperties, Postback, WidgetEvent } from "./records.types";
import type { WidgetStore } from "./widget-store";

export const SYSTEM_USER_ID = "system";

const getLastThread = (store: WidgetStore, chatId: string) => store.getChat(chatId)?.properties.lastThread ?? null;

/** Call it only while the notice is on the screen: the pre-chat form then leaves it out. */
export function dismissPrivacyPolicyBanner(store: WidgetStore): void {
  const dismissedPrivacyNotice = getFeature(store, "privacyPolicy")?.text ?? null;
  store.setApplicationState({ privacyPolicyBannerState: "hidden", dismissedPrivacyNotice });
}

export function sendMessage(
  store: WidgetStore,
  chatId: string,
  text: string,
  properties: Pick<EventProperties, "source" | "triggeredBy" | "postback"> = {},
): WidgetEvent {
  return store.sendEvent(chatId, {
    type: "message",
    thread: getLastThread(store, chatId),
    properties: { ...properties, serverType: "message", text },
  });
}

/** Sends a failed event again. It keeps its id, so a first attempt that did arrive makes no second message. */
export function resendEvent(store: WidgetStore, chatId: string, eventId: string): void {
  const event = store.getEvent(chatId, eventId);
  if (!event?.failed) return;
  store.removeEvent(chatId, eventId);
  store.sendEvent(chatId, { ...event, failed: false });
  store.emit("focus_message_box");
}

/** Reports a press on a button of the rich message `eventId`. */
export function sendRichMessagePostback(store: WidgetStore, eventId: string, postback: Postback): void {
  const chatId = getCurrentChatId(store);
  store.sendEvent(chatId, {
    type: "rich_message_postback",
    thread: getLastThread(store, chatId),
    properties: { eventId, postback },
  });
}

/** Shows a notice in the chat on screen. It is local: no agent sees it. */
export function addSystemNotice(store: WidgetStore, text: string): void {
  const chatId = getCurrentChatId(store);
  if (!store.hasUser(SYSTEM_USER_ID)) store.addUser({ id: SYSTEM_USER_ID, type: "system" });
  store.addEvent(chatId, {
    id: newRequestId(),
    type: "system_message",
    author: SYSTEM_USER_ID,
    thread: getLastThread(store, chatId),
    seen: true,
    properties: { text },
  });
}

/** Records the customer's details and asks the driver to store them. */
export function updateCustomer(store: WidgetStore, fields: Partial<Record<CustomerField, string>>): void {
  store.updateUser(store.getSessionUserId(), fields);
  store.emit("update_customer", fields);
}

/** Marks the other side's events as seen, up to and including `eventId` (by default, all). */
export function markEventsSeen(store: WidgetStore, chatId: string, eventId?: string): void {
  const events = store.getEvents(chatId);
  const end = eventId ? events.findIndex(({ id }) => id === eventId) + 1 : events.length;
  const unseen = events.slice(0, end).filter(({ own, seen }) => !own && !seen);
  const last = unseen.at(-1);
  if (!last) return;
  for (const { id } of unseen) store.updateEvent(chatId, id, { seen: true });
  store.emit("mark_events_seen", { chatId, seenUpTo: last.serverTimestamp ?? last.timestamp });
}

/** A greeting that was displayed once appears without its entrance afterwards. */
export function markGreetingDisplayed(store: WidgetStore, greetingId: string): void {
  const event = store.getEvent(quintaroChatId, greetingId);
  const uniqueId = event?.properties.uniqueId;
  const invitation = store.getApplicationState("invitation");
  if (!event || !uniqueId || invitation.displayedIds.includes(uniqueId)) return;
  store.setApplicationState({
    invitation: { ...invitation, displayedIds: [...invitation.displayedIds, uniqueId], displayedAt: Date.now() },
  });
  store.emit("greeting_displayed", { event });
}

export function trackWidgetEvent(store: WidgetStore, name: string, properties?: Record<string, unknown>): void {
  if (!store.getApplicationState("isPreview")) store.emit("track_event", { name, properties });
}
