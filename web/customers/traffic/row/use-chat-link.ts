/*
 * Gives row commands two ways to lead to a chat: opening it at once, or showing a success toast
 * whose button opens it.
 */
import { useNavigate } from "react-router";
import { showToast } from "@/design-system/toast/toasts";
import { getChatPath } from "@/foundation/paths/chat-paths";
import { ChatViewType } from "@/services/agent-chat/chat.types";
import type { ThreadRef } from "@/services/agent-chat/threads/threads";

export function useChatLink() {
  const navigate = useNavigate();
  function openChat({ chatId, threadId }: ThreadRef): void {
    // The promise is discarded on purpose, as nothing here waits for the navigation.
    void navigate(getChatPath(ChatViewType.All, chatId, threadId));
  }
  /** Confirms an action without taking the agent away from the list. */
  function showChatToast(content: string, thread: ThreadRef): void {
    showToast({ kind: "success", content, action: { label: "Go to chat", onClick: () => openChat(thread) } });
  }
  return { openChat, showChatToast };
}
