/*
 * Applies pushes about threads, events, queues and seen times to the cached chats. The handlers
 * take the ids from the payload and hand a patch or a change function to the cache modules.
 * Properties of a chat's last thread are held both in the thread and in the chat's summary, so
 * changeThreadProperties updates the two together. Thread summaries also touch the inbox store,
 * where the state of their generation is kept.
 */
import { omit } from "es-toolkit";
import { getCurrentPath } from "@/foundation/links/strip-basename";
import { getLocationFromPathname } from "@/foundation/paths/location-name";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { isCurrentAgent } from "../accounts/is-current-agent";
import type { NamespacedProperties, ThreadProperties } from "../agent-chat/chat.types";
import { updateArchivedThread } from "../agent-chat/chats/archives";
import { patchChatUser } from "../agent-chat/chats/chat-records";
import { chatSummaryQuery, updateChatSummary } from "../agent-chat/chats/chat-summaries";
import { pressRichMessageButton } from "../agent-chat/sending/press-rich-message-button";
import { updateThreadEvent } from "../agent-chat/threads/thread-events";
import { addThreadTag, removeThreadTag } from "../agent-chat/threads/thread-tags";
import { updateThread, updateThreadProperties } from "../agent-chat/threads/threads";
import { isArchivedChatLocation } from "../analytics/chats/chat-placement";
import { soundRepeater } from "../notifications/sound-repeater";
import type { RtmPushMessage } from "./push.types";

/** Merges changed properties into their namespace. */
function mergeProperties<Properties extends NamespacedProperties>(
  properties: Properties | undefined,
  changes: Properties,
): Properties {
  // Copies the outer object and each changed namespace, so the cached objects aren't mutated.
  // Merging { a: { y: 3 } } into { a: { x: 1, y: 2 } } gives { a: { x: 1, y: 3 } }.
  const merged: NamespacedProperties = { ...properties };
  for (const [namespace, values] of Object.entries(changes)) merged[namespace] = { ...merged[namespace], ...values };
  return merged as Properties;
}

function dropProperties(properties: NamespacedProperties = {}, names: Record<string, string[]>): NamespacedProperties {
  const kept = { ...properties };
  // A namespace that loses its last property stays as an empty object, and one that didn't exist
  // is added as an empty object.
  for (const [namespace, dropped] of Object.entries(names)) kept[namespace] = omit(kept[namespace] ?? {}, dropped);
  return kept;
}

/**
 * The change function may run twice, once on the thread's properties and once on those in the
 * summary. It must return a new object and have no side effects.
 */
function changeThreadProperties(
  chatId: string,
  threadId: string,
  change: (properties: ThreadProperties | undefined) => ThreadProperties,
): void {
  updateThreadProperties(chatId, threadId, change);
  updateChatSummary(chatId, (summary) => {
    const { last_thread_summary: last } = summary;
    // The summary describes just the chat's last thread, so a change to an older one must leave it
    // alone.
    if (last.id !== threadId) return summary;
    return { ...summary, last_thread_summary: { ...last, properties: change(last.properties) } };
  });
}

export function handleThreadPropertiesUpdated({ payload }: RtmPushMessage<"thread_properties_updated">): void {
  changeThreadProperties(payload.chat_id, payload.thread_id, (properties) =>
    mergeProperties(properties, payload.properties),
  );
}

export function handleThreadPropertiesDeleted({ payload }: RtmPushMessage<"thread_properties_deleted">): void {
  changeThreadProperties(payload.chat_id, payload.thread_id, (properties) =>
    dropProperties(properties, payload.properties),
  );
}

export function handleRichMessagePostback({ payload }: RtmPushMessage<"incoming_rich_message_postback">): void {
  const { chat_id, thread_id, event_id, user_id, postback } = payload;
  updateThreadEvent(chat_id, thread_id, event_id, (event) => pressRichMessageButton(event, postback, user_id));
}

export function handleEventPropertiesUpdated({ payload }: RtmPushMessage<"event_properties_updated">): void {
  updateThreadEvent(payload.chat_id, payload.thread_id, payload.event_id, (event) => ({
    ...event,
    properties: mergeProperties(event.properties, payload.properties),
  }));
}

export function handleEventPropertiesDeleted({ payload }: RtmPushMessage<"event_properties_deleted">): void {
  updateThreadEvent(payload.chat_id, payload.thread_id, payload.event_id, (event) => ({
    ...event,
    properties: dropProperties(event.properties, payload.properties),
  }));
}

export function handleThreadTagged({ payload }: RtmPushMessage<"thread_tagged">): void {
  addThreadTag(payload.chat_id, payload.thread_id, payload.tag);
}

export function handleThreadUntagged({ payload }: RtmPushMessage<"thread_untagged">): void {
  removeThreadTag(payload.chat_id, payload.thread_id, payload.tag);
}

export function handleEventsMarkedAsSeen({ payload }: RtmPushMessage<"events_marked_as_seen">): void {
  const { chat_id, user_id, seen_up_to } = payload;
  const user = chatSummaryQuery.read(chat_id)?.users.find(({ id }) => id === user_id);
  // An older time must not overwrite a newer one. If no user or time is cached, Date.parse("")
  // gives NaN, the comparison is false and the patch goes ahead. Equal times go ahead too, so the
  // sound is still stopped.
  if (Date.parse(user?.events_seen_up_to ?? "") > Date.parse(seen_up_to)) return;
  patchChatUser(chat_id, user_id, { events_seen_up_to: seen_up_to });
  // The agent may have read the chat in another window.
  if (isCurrentAgent(user_id)) soundRepeater().stop();
}

/** A transfer may put a chat into the queue or take it out. The chat itself arrives in a separate push. */
export function handleChatTransferred({ payload }: RtmPushMessage<"chat_transferred">): void {
  updateChatSummary(payload.chat_id, (summary) => ({
    ...summary,
    last_thread_summary: { ...summary.last_thread_summary, queue: payload.queue },
  }));
}

export function handleQueuePositionsUpdated({ payload }: RtmPushMessage<"queue_positions_updated">): void {
  for (const { chat_id, thread_id, queue } of payload) {
    updateChatSummary(chat_id, (summary) => {
      const { last_thread_summary: last } = summary;
      // A position for an earlier thread is ignored, and so is one for a chat without a queue, as
      // it would put the chat back into the queue. Otherwise the fields are merged, and those that
      // the push leaves out keep their values.
      if (last.id !== thread_id || !last.queue) return summary;
      return { ...summary, last_thread_summary: { ...last, queue: { ...last.queue, ...queue } } };
    });
  }
}

/**
 * Relies on the current path alone: it must be an archive location and contain the thread's id
 * right after a slash.
 */
function isOnScreenInArchive(threadId: string): boolean {
  const path = getCurrentPath();
  return isArchivedChatLocation(getLocationFromPathname(path)) && path.includes(`/${threadId}`);
}

export function handleThreadSummarySet({ payload }: RtmPushMessage<"thread_summary_set">): void {
  const { chat_id, thread_id, summary } = payload;
  // The summary is written to two caches, that of the chat's threads and that of the archive.
  updateThread(chat_id, thread_id, { summary });
  updateArchivedThread(thread_id, { summary });
  const { setThreadSummaryGenerationState, getFeedScroll } = useInboxChatsStore.getState();
  const hasFailed = summary.status !== "ok";
  // Reset even if the agent has navigated away: a state stuck at "loading" would block the summary forever.
  setThreadSummaryGenerationState(thread_id, { loading: false, error: hasFailed });
  // What follows matters only to an agent who has this thread open in the archive. A failed
  // summary isn't marked as completed and leaves the scroll position as it is.
  if (!isOnScreenInArchive(thread_id)) return;
  setThreadSummaryGenerationState(thread_id, { completed: !hasFailed });
  if (!hasFailed) getFeedScroll(chat_id)?.scrollToTop();
}
