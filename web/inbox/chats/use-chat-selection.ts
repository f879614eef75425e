import { useCallback } from "react";
import { useLocation, useNavigate, useParams } from "react-router";
import { getChatPath } from "@/foundation/paths/chat-paths";
import type { ChatViewType } from "@/services/agent-chat/chat.types";
import { chatSummaryQuery } from "@/services/agent-chat/chat-summaries";

/** The path of a chat on a list; straight to its newest thread when that is known. */
export const getChatPathInView = (view: ChatViewType, chatId: string): string =>
  getChatPath(view, chatId, chatSummaryQuery.read(chatId)?.last_thread_summary.id);

/** The chat that the address names, and the way to another one. */
export function useChatSelection(view: ChatViewType) {
  const { chatId } = useParams();
  const { search } = useLocation();
  const navigate = useNavigate();

  const openChat = useCallback(
    (id: string, options?: { replace?: boolean }) =>
      void navigate({ pathname: getChatPathInView(view, id), search }, options),
    [navigate, search, view],
  );
  return { selectedChatId: chatId, openChat };
}
