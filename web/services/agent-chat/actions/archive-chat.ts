import { orFind } from "@/foundation/http/or-find";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { removeFromChatLists } from "../../push/listed-chats";
import { agentChatRtm } from "../../realtime/agent-chat-rtm.instance";
import { type ChatSummary, ChatType } from "../chat.types";
import { isClosedUnassigned } from "../chats/chat-relation";
import { isLive } from "../chats/chat-state";
import { runInChatOrder } from "../sending/run-in-chat-order";
import { findEffect } from "./wait-for-chat";

/** Permanently removes a chat from the agent's lists. */
export function removeFromLists(chatId: string, threadId: string): void {
  removeFromChatLists(chatId);
  const { removeRecentlyVisitedChat } = useInboxChatsStore.getState();
  for (const type of Object.values(ChatType)) removeRecentlyVisitedChat(type, threadId);
}

/** By the time a lost response is noticed, the customer may have written again, which opens another thread. */
export const closeChat = ({ id, last_thread_summary: thread }: ChatSummary): Promise<unknown> =>
  runInChatOrder(id, () =>
    agentChatRtm()
      .send("deactivate_chat", { id, ignore_requester_presence: true }, { enableRetry: true })
      .catch(orFind(() => findEffect(id, (chat) => !isLive(chat) || chat.last_thread_summary.id !== thread.id))),
  );

/** Closes a chat if it is still open, and removes it from the lists. */
export async function archiveChat(chat: ChatSummary): Promise<void> {
  const { id, last_thread_summary: thread } = chat;
  if (isLive(chat)) {
    await closeChat(chat);
  } else if (isClosedUnassigned(chat)) {
    // Otherwise the chat would wait for the next agent.
    await agentChatRtm().send(
      "update_chat_properties",
      { id, properties: { routing: { pinned: false } } },
      { enableRetry: true },
    );
  }
  removeFromLists(id, thread.id);
}
