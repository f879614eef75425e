import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { leaveConversation } from "@/stores/message-boxes";
import { assignChatErrorToast } from "./use-assign-chat";
import { useChatAction } from "./use-chat-action";
import { useOpenSelfTransferredChat } from "./use-open-self-transferred-chat";

/** Takes a chat from the teammate or AI agent who has it. */
export function useTakeOverChat(chatId: string, threadId: string) {
  const { isLoading, perform } = useChatAction(chatId);
  const openSelfTransferredChat = useOpenSelfTransferredChat();
  async function takeOver(): Promise<void> {
    // What is typed from now on is for the customer, and no note of a supervisor's.
    const { error } = await leaveConversation(chatId, () => perform("takeOver"));
    if (error) return assignChatErrorToast(error);
    useInboxChatsStore.getState().leaveNoteMode(chatId, threadId);
    openSelfTransferredChat(chatId);
  }
  return { takeOver, isLoading };
}
