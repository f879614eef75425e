/*
 * Stores a pushed event in its thread and in the chat's summary, then continues by whether that
 * summary is cached. For a known chat it ends the author's typing, lists the chat if it is open,
 * clears pending entries and notifies. For an unknown chat, system messages and filled forms end
 * there; other events are logged and start a fetch, and the notification waits for its result.
 */
import { logError } from "@/foundation/observability/log-error";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { isCurrentAgent } from "../accounts/is-current-agent";
import { type ChatEvent, type ChatSummary, ChatUserType, SystemMessageType } from "../agent-chat/chat.types";
import { chatSummaryQuery, updateChatSummary } from "../agent-chat/chats/chat-summaries";
import { hasAuthor, isFilledForm, isSystemMessage } from "../agent-chat/threads/chat-events";
import { releaseClosedChatsSoon, trimUnopenedThread } from "../agent-chat/threads/release-events";
import { insertThreadEvent } from "../agent-chat/threads/thread-events";
import { customerBansQuery } from "../configuration/customer-bans.get";
import { fetchUnknownChat } from "./fetch-unknown-chat";
import { ensureChatListed } from "./listed-chats";
import { notifyIncomingEvent } from "./notify-incoming-event";
import type { RtmPushMessage } from "./push.types";
import { recheckBan } from "./recheck-ban";
import { reconcilePendingEvents } from "./reconcile-pending-events";
import { endTyping } from "./typing-pushes";

/** The message has arrived, so its author is no longer typing, nor banned. */
function followAuthor(summary: ChatSummary, threadId: string, event: ChatEvent): void {
  if (!hasAuthor(event)) return;
  endTyping(summary.id, threadId, event.author_id);
  const author = summary.users.find((user) => user.id === event.author_id);
  if (author?.type === ChatUserType.Customer) recheckBan(author.id);
  else if (isCurrentAgent(event.author_id)) {
    // The agent's own message may have been sent from another tab, and this tab's feed moves to it
    // as well. A chat without a registered feed is skipped.
    useInboxChatsStore.getState().getFeedScroll(summary.id)?.scrollToBottom();
  }
}

/** Returns the summary with the event as the newest of its type, unless it already has a newer one. */
function withLastEvent(summary: ChatSummary, threadId: string, event: ChatEvent): ChatSummary {
  const last = summary.last_event_per_type[event.type]?.event;
  // An event from 10:00:01 doesn't replace one from 10:00:02. With equal times the one that
  // arrives later wins.
  if (last && Date.parse(last.created_at) > Date.parse(event.created_at)) return summary;
  const entry = { event, thread_id: threadId, thread_created_at: summary.last_thread_summary.created_at };
  return { ...summary, last_event_per_type: { ...summary.last_event_per_type, [event.type]: entry } };
}

export function handleIncomingEvent(push: RtmPushMessage<"incoming_event">): void {
  const { chat_id, thread_id, event } = push.payload;
  // This comes before the summary is looked up, so the event is kept even while its chat is
  // unknown.
  insertThreadEvent(chat_id, thread_id, event);
  trimUnopenedThread(chat_id, thread_id);
  updateChatSummary(chat_id, (summary) => withLastEvent(summary, thread_id, event));
  if (isSystemMessage(event) && event.system_message_type === SystemMessageType.CustomerBanned) {
    void customerBansQuery.invalidate();
  }

  // Read after the update, so the steps below see the summary with this event in it.
  const summary = chatSummaryQuery.read(chat_id);
  if (summary) {
    followAuthor(summary, thread_id, event);
    if (summary.last_thread_summary.active) ensureChatListed(summary);
    else releaseClosedChatsSoon();
    reconcilePendingEvents(push);
    void notifyIncomingEvent({ chatId: chat_id, threadId: thread_id, event });
    return;
  }

  // Either the agent can't access the chat, or its `incoming_chat` push hasn't arrived yet.
  if (isSystemMessage(event) || isFilledForm(event)) return;
  logError(
    "No existing summary found for the chat:",
    new Error(`Chat summary not found for chat_id: ${chat_id}, thread_id: ${thread_id}`),
    { extra: { event_id: event.id, event_type: event.type } },
  );
  // The agent's own message can confirm a pending entry without a summary, so this doesn't wait
  // for the fetch.
  reconcilePendingEvents(push);
  // Not awaited, so later pushes aren't held up. More events for the same chat join the running
  // fetch, and each is still announced by its own callback.
  void fetchUnknownChat(chat_id).then(async (isVisible) => {
    if (isVisible) await notifyIncomingEvent({ chatId: chat_id, threadId: thread_id, event });
    else releaseClosedChatsSoon();
  });
}
