import { useCallback, useEffect, useState } from "react";
import { useLocation, useNavigate, useNavigation, useParams } from "react-router";
import { getChatPath } from "@/foundation/paths/chat-paths";
import type { ChatViewType } from "@/services/agent-chat/chat.types";
import { chatSummaryQuery } from "@/services/agent-chat/chats/chat-summaries";

/** The path of a chat on a list; straight to its newest thread when that is known. */
export const getChatPathInView = (view: ChatViewType, chatId: string): string =>
  getChatPath(view, chatId, chatSummaryQuery.read(chatId)?.last_thread_summary.id);

/** The chat selected by the URL, and a function that selects another. */
export function useChatSelection(view: ChatViewType) {
  const { chatId } = useParams();
  const { search } = useLocation();
  const { state } = useNavigation();
  const navigate = useNavigate();
  const [chosenId, setChosenId] = useState<string>();

  // biome-ignore lint/correctness/useExhaustiveDependencies: either change ends the pending navigation.
  useEffect(() => {
    if (state === "idle") setChosenId(undefined);
  }, [state, chatId]);

  const openChat = useCallback(
    (id: string, options?: { replace?: boolean }) => {
      setChosenId(id);
      void navigate({ pathname: getChatPathInView(view, id), search }, options);
    },
    [navigate, search, view],
  );
  return {
    selectedChatId: chatId,
    /** The chat to highlight in the list. It updates on click, before the navigation completes. */
    markedChatId: chosenId ?? chatId,
    openChat,
  };
}
