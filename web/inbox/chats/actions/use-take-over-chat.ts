import { isDisplayed } from "@/services/push/listed-chats";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { forgetOpened, openMessageBox } from "@/stores/message-boxes";
import { assignChatErrorToast } from "./use-assign-chat";
import { useChatAction } from "./use-chat-action";
import { useOpenSelfTransferredChat } from "./use-open-self-transferred-chat";

/** Takes a chat from the teammate or AI agent who has it. */
export function useTakeOverChat(chatId: string, threadId: string) {
  const { isLoading, perform } = useChatAction(chatId);
  const openSelfTransferredChat = useOpenSelfTransferredChat();
  async function takeOver(): Promise<void> {
    if (isDisplayed(chatId)) openMessageBox(chatId);
    const { error } = await perform("takeOver");
    if (error) {
      forgetOpened();
      return assignChatErrorToast(error);
    }
    useInboxChatsStore.getState().leaveNoteMode(chatId, threadId);
    openSelfTransferredChat(chatId);
  }
  return { takeOver, isLoading };
}
