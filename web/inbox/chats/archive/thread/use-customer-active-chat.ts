import { sortBy } from "es-toolkit";
import { useSyncedQueryData } from "@/foundation/query/hooks";
import { type ChatSummary, ChatType } from "@/services/agent-chat/chat.types";
import { getCustomer, isLive } from "@/services/agent-chat/chats/chat-state";
import { chatSummaryQuery } from "@/services/agent-chat/chats/chat-summaries";
import { getChatType } from "@/services/agent-chat/chats/chat-type";
import { chatsKeys } from "@/services/agent-chat/chats/chats.keys";
import { useActiveChatIds } from "../../use-active-chats";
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

/** The chat that a customer has going on now, if any. Suspends until the open chats are known. */
export function useCustomerActiveChat(customerId: string | undefined): ActiveChat | undefined {
  const ids = [...useActiveChatIds(), ...useUnassignedChats().ids];
  return useSyncedQueryData(chatsKeys.listChatsChatSummary, () => {
    const chats = customerId ? ids.flatMap((id) => chatSummaryQuery.read(id) ?? []) : [];
    return pickMatchingActiveChat(chats.filter((chat) => getCustomer(chat)?.id === customerId));
  });
}
