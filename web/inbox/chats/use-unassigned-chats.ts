import { useCallback } from "react";
import { getFoundChats, useChatList } from "@/services/agent-chat/chat-lists";
import { getUnassignedChatsRequest } from "@/stores/inbox-chats/unassigned-chats-request";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { readUnassignedChatIds, useLiveChats } from "./live-chats";
import { useUserGroupIds } from "./use-user-group-ids";

export interface UnassignedChats {
  ids: readonly string[];
  foundChats: number;
  /** All that wait, also those on pages that haven't been fetched. */
  totalFoundChats: number;
  isLoading: boolean;
  hasNextPage: boolean;
  isFetchingNextPage: boolean;
  fetchNextPage: () => void;
}

/** The chats that wait for somebody to take them. The service pages through the closed ones among them. */
export function useUnassignedChats(): UnassignedChats {
  const order = useInboxChatsStore((state) => state.viewOrder.unassigned);
  const { data, isLoading, hasNextPage, isFetchingNextPage, fetchNextPage } = useChatList(
    getUnassignedChatsRequest(order, useUserGroupIds()),
    { staleTime: 0, refetchOnMount: false, refetchOnWindowFocus: false },
  );
  const ids = useLiveChats((chats) => chats.unassigned);
  const fetchedIds = new Set(readUnassignedChatIds());

  const fetchNext = useCallback(() => {
    if (hasNextPage && !isFetchingNextPage) void fetchNextPage();
  }, [hasNextPage, isFetchingNextPage, fetchNextPage]);

  return {
    ids,
    foundChats: ids.length,
    totalFoundChats: getFoundChats(data) + ids.filter((id) => !fetchedIds.has(id)).length,
    isLoading,
    hasNextPage,
    isFetchingNextPage,
    fetchNextPage: fetchNext,
  };
}
