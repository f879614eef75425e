import { useEffect } from "react";
import { ACTIVE_CHATS_REQUEST, getListedChatIds, useSuspenseChatList } from "@/services/agent-chat/chats/chat-lists";

const RETRY_DELAY = 5000;

/** The ids of all open chats that the agent may see. All pages are fetched eagerly, so that no chat is missed. */
export function useActiveChatIds(): string[] {
  const { data, hasNextPage, isFetching, isError, fetchNextPage } = useSuspenseChatList(ACTIVE_CHATS_REQUEST);
  useEffect(() => {
    if (!hasNextPage || isFetching) return;
    if (!isError) return void fetchNextPage();
    const timer = setTimeout(fetchNextPage, RETRY_DELAY);
    return () => clearTimeout(timer);
  }, [hasNextPage, isFetching, isError, fetchNextPage]);
  return getListedChatIds(data);
}
