import { useEffect } from "react";
import {
  ACTIVE_CHATS_REQUEST,
  type ChatList,
  getListedChatIds,
  useChatList,
} from "@/services/agent-chat/chats/chat-lists";
import { chatSummaryQuery } from "@/services/agent-chat/chats/chat-summaries";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";

/**
 * Drops the drafts of ended threads. Skips incomplete lists, and the thread on screen, whose draft is being typed and
 * whose note must not turn into a message.
 */
export function forgetEndedThreads(list: ChatList | undefined, currentThreadId: string): void {
  if (!list || list.pages.at(-1)?.next_page_id) return;
  const threadIds = getListedChatIds(list).map((chatId) => chatSummaryQuery.read(chatId)?.last_thread_summary.id);
  const openIds = new Set([currentThreadId, ...threadIds]);
  const store = useInboxChatsStore.getState();
  const getEndedIds = (entries: Record<string, unknown>) => Object.keys(entries).filter((id) => !openIds.has(id));
  getEndedIds(store.editorMode).forEach(store.clearEditorMode);
  getEndedIds(store.draftMessages).forEach(store.clearDraftMessage);
  getEndedIds(store.draftCustomForms).forEach(store.clearDraftCustomForms);
}

export function useComposerCleanUp(threadId: string): void {
  const { data: list } = useChatList(ACTIVE_CHATS_REQUEST, { enabled: false });
  useEffect(() => forgetEndedThreads(list, threadId), [list, threadId]);
}
