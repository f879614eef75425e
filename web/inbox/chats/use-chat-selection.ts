import { useCallback } from "react";
import { useLocation, useNavigate, useParams } from "react-router";
import { getAiAgentChatsPath, getChatPath } from "@/foundation/paths/chat-paths";
import type { ChatViewType } from "@/services/agent-chat/chat.types";
import { chatSummaryQuery } from "@/services/agent-chat/chats/chat-summaries";

/** The path of a list, or of a chat on it; straight to its newest thread when that is known. */
export function getChatPathInView(view: ChatViewType, chatId: string | undefined, aiAgentId?: string): string {
  const threadId = chatId && chatSummaryQuery.read(chatId)?.last_thread_summary.id;
  return aiAgentId ? getAiAgentChatsPath(aiAgentId, chatId, threadId) : getChatPath(view, chatId, threadId);
}

/** The chat selected by the URL, and a function that selects another. */
export function useChatSelection(view: ChatViewType) {
  const { chatId, agentId } = useParams();
  const { search } = useLocation();
  const navigate = useNavigate();
  const openChat = useCallback(
    (id: string, options?: { replace?: boolean }) =>
      void navigate({ pathname: getChatPathInView(view, id, agentId), search }, options),
    [navigate, search, view, agentId],
  );
  return { selectedChatId: chatId, openChat };
}
