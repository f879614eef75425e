import { useCallback, useEffect, useState } from "react";
import { useLocation, useNavigate, useNavigation, useParams } from "react-router";
import { getAiAgentChatsPath, getChatPath } from "@/foundation/paths/chat-paths";
import { useLatest } from "@/foundation/react/use-latest";
import { useRouter } from "@/routing/use-router";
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
  const { search, key } = useLocation();
  const { state } = useNavigation();
  const navigate = useNavigate();
  const router = useRouter();
  // It only counts at the location where it was chosen, so the end of the navigation needs no other render. On a slow
  // machine, the location before may still be on screen by then.
  const [chosen, setChosen] = useState<{ id: string; at: string; seenAt: string }>();
  const renderedKey = useLatest(key);

  // A navigation that was called off leaves the location as it was, and going back returns to it.
  useEffect(() => {
    if (state === "idle") setChosen((last) => (last?.at === key || last?.seenAt === key ? undefined : last));
  }, [state, key]);

  const openChat = useCallback(
    (id: string, options?: { replace?: boolean }) => {
      setChosen({ id, at: router.state.location.key, seenAt: renderedKey.current });
      void navigate({ pathname: getChatPathInView(view, id, agentId), search }, options);
    },
    [navigate, router, search, view, agentId, renderedKey],
  );
  return {
    selectedChatId: chatId,
    /** The chat to highlight in the list. It updates on click, before the navigation completes. */
    markedChatId: chosen?.at === key || chosen?.seenAt === key ? chosen.id : chatId,
    openChat,
  };
}
