import { removeQuery } from "@/foundation/query/single-query";
import { ACTIVE_CHATS_REQUEST, getListedChatIds, readChatList } from "@/services/agent-chat/chat-lists";
import { chatsKeys } from "@/services/agent-chat/chats.keys";
import { getUnassignedChatsRequest } from "@/stores/inbox-chats/unassigned-chats-request";

/** Forgets the lists of open and unassigned chats with the chats on them, so that they load afresh. */
export function resetActiveChatLists(): void {
  const requests = [ACTIVE_CHATS_REQUEST, getUnassignedChatsRequest()];
  const chatIds = requests.flatMap((request) => getListedChatIds(readChatList(request)));
  for (const request of requests) removeQuery(chatsKeys.listChats(request));
  for (const chatId of chatIds) removeQuery(chatsKeys.getChat(chatId));
}
