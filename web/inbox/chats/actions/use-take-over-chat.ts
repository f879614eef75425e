import { answerFocusRequest } from "@/composer/toolbar/message-editor";
import { leaveForComposer } from "@/stores/composer-focus";
import { leaveNoteMode } from "./leave-note-mode";
import { assignChatErrorToast } from "./use-assign-chat";
import { useChatAction } from "./use-chat-action";
import { useOpenSelfTransferredChat } from "./use-open-self-transferred-chat";

/** Takes a chat from the teammate or AI agent who has it. */
export function useTakeOverChat(chatId: string, threadId: string) {
  const { isLoading, perform } = useChatAction(chatId);
  const openSelfTransferredChat = useOpenSelfTransferredChat();
  async function takeOver(): Promise<void> {
    const stay = leaveForComposer(chatId);
    const { error } = await perform("takeOver");
    if (error) {
      stay();
      return assignChatErrorToast(error);
    }
    leaveNoteMode(chatId, threadId);
    openSelfTransferredChat(chatId);
    // A supervisor's notes have had the message box open all along.
    answerFocusRequest();
  }
  return { takeOver, isLoading };
}
