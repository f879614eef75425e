import { sortBy } from "es-toolkit";
import { useSyncedQueryData } from "@/foundation/query/hooks";
import { type ChatSummary, ChatType } from "@/services/agent-chat/chat.types";
import { ACTIVE_CHATS_REQUEST, getListedChatIds, useSuspenseChatList } from "@/services/agent-chat/chats/chat-lists";
import { getCustomer, isLive } from "@/services/agent-chat/chats/chat-state";
import { chatSummaryQuery } from "@/services/agent-chat/chats/chat-summaries";
import { getChatType } from "@/services/agent-chat/chats/chat-type";
import { chatsKeys } from "@/services/agent-chat/chats/chats.keys";
import { useUnassignedChats } from "../../use-unassigned-chats";

const PRIORITY: ChatType[] = [
  ChatType.My,
  ChatType.Queued,
  ChatType.Unassigned,
  ChatType.Supervised,
  ChatType.Other,
  ChatType.AiAgent,
];

interface ActiveChat {
  chat: ChatSummary;
  chatType: ChatType;
}

/** The chat that concerns the agent most. An unassigned chat still waits for a reply after its thread has closed. */
function pickMatchingActiveChat(chats: ChatSummary[]): ActiveChat | undefined {
  const open = chats
    .map((chat) => ({ chat, chatType: getChatType(chat) }))
    .filter(({ chat, chatType }) => isLive(chat) || chatType === ChatType.Unassigned);
  return sortBy(open, [({ chatType }) => PRIORITY.indexOf(chatType)])[0];
}

/** The chat that a customer has going on now, if any. Suspends until the first open chats are known. */
export function useCustomerActiveChat(customerId: string | undefined): ActiveChat | undefined {
  const { data: list } = useSuspenseChatList(ACTIVE_CHATS_REQUEST);
  const ids = [...getListedChatIds(list), ...useUnassignedChats().ids];
  return useSyncedQueryData(chatsKeys.listChatsChatSummary, () => {
    const chats = customerId ? ids.flatMap((id) => chatSummaryQuery.read(id) ?? []) : [];
    return pickMatchingActiveChat(chats.filter((chat) => getCustomer(chat)?.id === customerId));
  });
}
