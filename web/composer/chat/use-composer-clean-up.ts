import { useEffect } from "react";
import { MS_PER_HOUR } from "@/foundation/format/milliseconds";
import {
  ACTIVE_CHATS_REQUEST,
  type ChatList,
  getListedChatIds,
  useChatList,
} from "@/services/agent-chat/chats/chat-lists";
import { chatSummaryQuery } from "@/services/agent-chat/chats/chat-summaries";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { chatAttachments } from "./sending/chat-attachments";

/** A chat that has just left the list may restart or come back, and another tab may have it open. */
const GRACE_PERIOD = MS_PER_HOUR;

/**
 * Drops the drafts of ended threads. Skips incomplete lists, and the chat on screen, whose draft is being typed and
 * whose note must not turn into a message.
 */
export function forgetEndedThreads(list: ChatList | undefined, currentChatId: string): void {
  if (!list || list.pages.at(-1)?.next_page_id) return;
  const chatIds = [currentChatId, ...getListedChatIds(list)];
  const threadIds = chatIds.map((chatId) => chatSummaryQuery.read(chatId)?.last_thread_summary.id);
  const openIds = new Set(threadIds);
  const store = useInboxChatsStore.getState();
  for (const [chatId, { threadId, usedAt }] of Object.entries(store.draftThreads)) {
    if (chatIds.includes(chatId) || Date.now() - usedAt < GRACE_PERIOD) openIds.add(threadId);
    else {
      store.clearDraftThread(chatId);
      store.clearUsedCannedResponses(chatId);
      chatAttachments.clear(chatId);
    }
  }
  const getEndedIds = (entries: Record<string, unknown>) => Object.keys(entries).filter((id) => !openIds.has(id));
  getEndedIds(store.editorMode).forEach(store.clearEditorMode);
  getEndedIds(store.draftMessages).forEach(store.clearDraftMessage);
  getEndedIds(store.draftCustomForms).forEach(store.clearDraftCustomForms);
}

export function useComposerCleanUp(chatId: string): void {
  const { data: list } = useChatList(ACTIVE_CHATS_REQUEST, { enabled: false });
  useEffect(() => forgetEndedThreads(list, chatId), [list, chatId]);
}
