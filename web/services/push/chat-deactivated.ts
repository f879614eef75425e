import { throttle } from "es-toolkit";
import { isFreshQuery } from "@/foundation/query/single-query";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { isCurrentAgent } from "../accounts/is-current-agent";
import { type ChatSummary, ChatType } from "../agent-chat/chat.types";
import { archivedChatQuery, refreshArchives } from "../agent-chat/chats/archives";
import { chatSummaryQuery, updateChatSummary } from "../agent-chat/chats/chat-summaries";
import { getChatType } from "../agent-chat/chats/chat-type";
import { isAgent, isCustomer } from "../agent-chat/chats/chat-users";
import { isSampleChat } from "../agent-chat/chats/sample-chat";
import { setCustomerCacheLifetime } from "../agent-chat/customers/customer-lifetime";
import { releaseClosedChatsSoon } from "../agent-chat/threads/release-events";
import { readThreadEvents } from "../agent-chat/threads/thread-events";
import { readThread, threadQuery, updateThread } from "../agent-chat/threads/threads";
import { dropChat, isDisplayed } from "./listed-chats";
import type { RtmPushMessage } from "./push.types";
import { refreshCustomerListsSoon } from "./refresh-customer-lists";
import { clearSneakPeeks } from "./typing-pushes";

/** Chats of a busy team close all the time, and each refresh is a request while the archive is on screen. */
const refreshArchivesSoon = throttle(refreshArchives, 2000, { edges: ["trailing"] });

function withClosedThread(summary: ChatSummary, threadId: string, closerId: string | undefined): ChatSummary {
  const last = summary.last_thread_summary;
  if (last.id !== threadId) return summary;
  const wasClosedByAgent = summary.users.some((user) => user.id === closerId && isAgent(user));
  const routing = wasClosedByAgent ? { ...last.properties?.routing, pinned: false } : last.properties?.routing;
  const closed = { ...last, active: false, queue: undefined, properties: { ...last.properties, routing } };
  return { ...summary, last_thread_summary: closed };
}

function copyToArchive(summary: ChatSummary, threadId: string): void {
  const { last_thread_summary: last, last_event_per_type: _, ...chat } = summary;
  const thread = readThread(summary.id, threadId);
  // A stale thread may lack events, so the archive fetches it instead.
  if (!thread || !isFreshQuery(threadQuery.getKey({ chatId: summary.id, threadId }))) return;
  archivedChatQuery.set(threadId, {
    ...chat,
    thread: {
      ...thread,
      user_ids: last.id === threadId ? last.user_ids : thread.user_ids,
      active: false,
      events: readThreadEvents(summary.id, threadId),
    },
  });
}

/** Keeps a closed chat in the list where the agent had it, and removes other agents' chats. */
function placeClosedChat(summary: ChatSummary, threadId: string, type: ChatType, closerId: string | undefined): void {
  const { recentlyVisitedChats, addRecentlyVisitedChat, latelyDisplayedOtherAgentChatId } =
    useInboxChatsStore.getState();
  if (type === ChatType.My) {
    if (isSampleChat(summary) && !isCurrentAgent(closerId)) dropChat(summary.id);
    else addRecentlyVisitedChat(ChatType.My, threadId);
    return;
  }
  if (recentlyVisitedChats[ChatType.Supervised]?.includes(threadId)) return;
  // An unassigned chat keeps waiting for an agent, unless an agent closed it.
  if (type === ChatType.Queued || type === ChatType.Unassigned) return;
  const isInSight = isDisplayed(summary.id) || latelyDisplayedOtherAgentChatId === summary.id;
  if (type === ChatType.Supervised || isInSight) addRecentlyVisitedChat(type, threadId);
  else dropChat(summary.id);
}

/** Ends a thread in every cache. Nobody knows who has closed it during an outage. */
export function endThread(chatId: string, threadId: string, closerId?: string): void {
  updateThread(chatId, threadId, { active: false });
  clearSneakPeeks(chatId, threadId);
  useInboxChatsStore.getState().leaveNoteMode(chatId, threadId);
  updateChatSummary(chatId, (summary) => withClosedThread(summary, threadId, closerId));
  setCustomerCacheLifetime(chatSummaryQuery.read(chatId)?.users.find(isCustomer)?.id, "5_minutes");
  releaseClosedChatsSoon();
}

export function handleChatDeactivated({ payload }: RtmPushMessage<"chat_deactivated">): void {
  const { chat_id, thread_id, user_id } = payload;
  const summary = chatSummaryQuery.read(chat_id);
  endThread(chat_id, thread_id, user_id);
  refreshArchivesSoon();
  if (!summary) return;
  if (isCurrentAgent(user_id)) refreshCustomerListsSoon();
  // The chat's relation to the agent while it was open.
  const type = getChatType(summary);
  copyToArchive(summary, thread_id);
  if (summary.last_thread_summary.id === thread_id) placeClosedChat(summary, thread_id, type, user_id);
}
