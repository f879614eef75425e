import { ChatType, ChatViewType } from "@/services/agent-chat/chat.types";
import { isDisplayed } from "@/services/push/listed-chats";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { useViewParam } from "../use-view-param";
import { useFollowChat } from "./use-chat-action";

/** Opens a chat that has just become the agent's own in "My chats". "All chats" lists it already. */
export function useOpenSelfTransferredChat(): (chatId: string) => void {
  const { viewType } = useViewParam();
  const followChat = useFollowChat();
  return (chatId) => {
    if (viewType === ChatViewType.All) return;
    if (isDisplayed(chatId)) useInboxChatsStore.getState().setCurrentlyDisplayedChat(chatId, ChatType.My);
    followChat(ChatViewType.My, chatId);
  };
}
