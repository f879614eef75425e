import { showToast } from "@/design-system/toast/toasts";
import { leaveChat } from "../emit-next-chat-navigation";
import { useChatAction } from "./use-chat-action";

/** Takes a chat off the lists and moves on to the next one. */
export function useArchiveChat(chatId: string) {
  const { isLoading, perform } = useChatAction(chatId);
  async function archive(): Promise<boolean> {
    const { error } = await perform("archiveAndRemove");
    if (error) showToast({ kind: "error", content: "Failed to archive the chat." });
    return !error;
  }
  return { archiveChat: () => leaveChat(chatId, archive), isLoading };
}
