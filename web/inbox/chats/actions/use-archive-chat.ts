import { showToast } from "@/design-system/toast/toasts";
import { emitNextChatNavigation } from "../emit-next-chat-navigation";
import { useChatAction } from "./use-chat-action";

/** Takes a chat off the lists and moves on to the next one. */
export function useArchiveChat(chatId: string) {
  const { isLoading, perform } = useChatAction(chatId);
  async function archiveChat(): Promise<void> {
    if ((await perform("archiveAndRemove")).error) showToast({ kind: "error", content: "Failed to archive the chat." });
    else emitNextChatNavigation(chatId);
  }
  return { archiveChat, isLoading };
}
