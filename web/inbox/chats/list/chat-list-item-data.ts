/*
 * Turns a chat's summary into the flat record that a list row is drawn from. The type, thread
 * state and preview are worked out first, because several fields are derived from them. The
 * preview and the unread count also look into the thread's loaded events, and make do with the
 * summary when there are none.
 */
import { getCurrentAgentEmail } from "@/services/accounts/get-current-agent-email";
import {
  type ChatSummary,
  ChatType,
  type ChatUser,
  type ChatViewType,
  ThreadState,
} from "@/services/agent-chat/chat.types";
import { type ChatChannel, getChatChannel } from "@/services/agent-chat/chats/chat-channel";
import { getCustomer, getThreadState, hasUnseenChatEvents } from "@/services/agent-chat/chats/chat-state";
import { getChatType } from "@/services/agent-chat/chats/chat-type";
import { isAssignee } from "@/services/agent-chat/chats/chat-users";
import { isSampleChat } from "@/services/agent-chat/chats/sample-chat";
import { getCustomerName } from "@/services/agent-chat/customers/customer-name";
import { readThreadEventIds, readThreadEvents } from "@/services/agent-chat/threads/thread-events";
import { countUnseenEvents, shouldCountUnreadMessages } from "../thread/unseen-events";
import { type ChatPreview, getChatPreview } from "./chat-preview-text";

/** What one row of a chat list shows, read from the chat's summary once for all its parts. */
export interface ChatListItemData {
  chatId: string;
  view: ChatViewType;
  threadId: string;
  chat: ChatSummary;
  customer: ChatUser | undefined;
  customerName: string;
  chatType: ChatType;
  threadState: ThreadState;
  /**
   * True in every state but Closed, which is wider than the ThreadState.Active that
   * getChatListItemKind tests for.
   */
  isActive: boolean;
  isSample: boolean;
  channel: ChatChannel | undefined;
  assignee: ChatUser | undefined;
  preview: ChatPreview | undefined;
  /**
   * The time of the event that the preview describes, which is older than the chat's newest event
   * if that one has no preview.
   */
  lastEventTimestamp: string | undefined;
  queuedAtTimestamp: string | undefined;
  /**
   * A score of 1 is good and any other, 0 included, is bad. A thread without a score has no
   * rating.
   */
  rating: "good" | "bad" | undefined;
  unreadCount: number;
}

/** The highest count that a badge shows. */
const MOST_COUNTED = 100;

/** Counts unseen events. If the thread isn't loaded, only its newest event is known. */
function countUnread(chat: ChatSummary, chatType: ChatType): number {
  const agentId = getCurrentAgentEmail();
  if (!agentId || !shouldCountUnreadMessages(chatType) || !hasUnseenChatEvents(chat, agentId)) return 0;
  const seenUpTo = chat.users.find((user) => user.id === agentId)?.events_seen_up_to;
  const threadId = chat.last_thread_summary.id;
  // Of 250 loaded events, the last 100 ids are read, which limits both the work and the count.
  const newestIds = readThreadEventIds(chat.id, threadId).slice(-MOST_COUNTED);
  // The check above has already found something unseen, so a count of 0, as from a thread that
  // isn't loaded, is raised to 1.
  return Math.max(1, countUnseenEvents(readThreadEvents(chat.id, threadId, newestIds), agentId, seenUpTo));
}

export function getChatListItemData(chat: ChatSummary, view: ChatViewType): ChatListItemData {
  const thread = chat.last_thread_summary;
  const chatType = getChatType(chat);
  const threadState = getThreadState(chat);
  const last = getChatPreview(chat);
  const score = thread.properties?.rating?.score;
  return {
    chatId: chat.id,
    view,
    threadId: thread.id,
    chat,
    customer: getCustomer(chat),
    customerName: getCustomerName(chat),
    chatType,
    threadState,
    isActive: threadState !== ThreadState.Closed,
    isSample: isSampleChat(chat),
    channel: getChatChannel(chat),
    assignee: chat.users.find(isAssignee),
    preview: last?.preview,
    lastEventTimestamp: last?.createdAt,
    queuedAtTimestamp: chatType === ChatType.Queued ? thread.queue?.queued_at : undefined,
    rating: score === undefined ? undefined : score === 1 ? "good" : "bad",
    unreadCount: countUnread(chat, chatType),
  };
}
