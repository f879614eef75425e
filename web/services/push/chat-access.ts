import { type ChatAccess, ChatType } from "@/services/agent-chat/chat.types";
import { updateChat } from "@/services/agent-chat/chat-records";
import { chatSummaryQuery, updateChatSummary } from "@/services/agent-chat/chat-summaries";
import { getChatType } from "@/services/agent-chat/chat-type";
import { getUserGroupIds } from "@/services/configuration/get-user-group-ids";
import { groupsQuery } from "@/services/configuration/groups.list";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { dropChat, isDisplayed } from "./listed-chats";
import type { RtmPushMessage } from "./push.types";

function isInAgentsTeams(access: ChatAccess | undefined): boolean {
  // Before the teams are known nothing can be said.
  if (!groupsQuery.read()) return true;
  const teamIds = getUserGroupIds();
  return access?.group_ids.some((groupId) => teamIds.includes(String(groupId))) ?? false;
}

/** Takes away a chat that none of the agent's teams has any more, unless the agent is in it. */
export function dropChatOutOfReach(chatId: string): void {
  const summary = chatSummaryQuery.read(chatId);
  if (!summary || isInAgentsTeams(summary.access)) return;
  const type = getChatType(summary);
  if (type === ChatType.My || type === ChatType.Supervised) return;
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
  if (!isInAgentsTeams(access)) dropChatOutOfReach(id);
  else if (isDisplayed(id)) useInboxChatsStore.getState().setLatelyDisplayedOtherAgentChatId(id);
}
