/*
 * Writes a chat's new access to its summary, last thread and record, then removes the chat if that
 * access puts it out of the agent's reach.
 */
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { updateChat } from "../agent-chat/chats/chat-records";
import { chatSummaryQuery, updateChatSummary } from "../agent-chat/chats/chat-summaries";
import { dropChat, isDisplayed, isInAgentsTeams, isOutOfReach } from "./listed-chats";
import type { RtmPushMessage } from "./push.types";

/** Removes a chat that the agent no longer has access to. */
export function dropChatOutOfReach(chatId: string): void {
  const summary = chatSummaryQuery.read(chatId);
  if (!summary || !isOutOfReach(summary)) return;
  // Noted before the drop, while the chat still counts as displayed.
  if (isDisplayed(chatId)) useInboxChatsStore.getState().setLatelyDisplayedOtherAgentChatId(chatId);
  dropChat(chatId);
}

export function handleChatAccessUpdated({ payload }: RtmPushMessage<"chat_access_updated">): void {
  const { id, access } = payload;
  updateChatSummary(id, (summary) => ({
    ...summary,
    access,
    last_thread_summary: { ...summary.last_thread_summary, access },
  }));
  updateChat(id, { access });
  if (isInAgentsTeams(access) && isDisplayed(id)) {
    useInboxChatsStore.getState().setLatelyDisplayedOtherAgentChatId(id);
  }
  // Comes last, because reach is judged by the summary updated above.
  dropChatOutOfReach(id);
}
