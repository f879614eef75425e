import { useEffect } from "react";
import { ACTIVE_CHATS_REQUEST, getListedChatIds, useSuspenseChatList } from "@/services/agent-chat/chats/chat-lists";

/** The ids of all open chats that the agent may see. All pages are fetched eagerly, so that no chat is missed. */
export function useActiveChatIds(): string[] {
  const { data, hasNextPage, isFetching, isError, fetchNextPage } = useSuspenseChatList(ACTIVE_CHATS_REQUEST);
  useEffect(() => {
    if (hasNextPage && !isFetching && !isError) void fetchNextPage();
  }, [hasNextPage, isFetching, isError, fetchNextPage]);
  return getListedChatIds(data);
}
