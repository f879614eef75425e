import { useCallback } from "react";
import { useStableArray, useSyncedQueryData } from "@/foundation/query/hooks";
import { getFoundChats, useChatList } from "@/services/agent-chat/chats/chat-lists";
import { getUserGroupIds } from "@/services/configuration/groups/get-user-group-ids";
import { groupsKeys } from "@/services/configuration/groups/groups.keys";
import { groupsQuery } from "@/services/configuration/groups/groups.list";
import { getUnassignedChatsRequest } from "@/stores/inbox-chats/unassigned-chats-request";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { readUnassignedChatIds, useLiveChats } from "./live-chats";

/** Long enough that the screen reuses its loader's data, short enough that reversing the order refetches. */
const FRESH_FOR = 10_000;

export interface UnassignedChats {
  ids: readonly string[];
  foundChats: number;
  /** The total, including pages that haven't been fetched. */
  totalFoundChats: number;
  isLoading: boolean;
  hasNextPage: boolean;
  isFetchingNextPage: boolean;
  fetchNextPage: () => void;
}

/** The chats waiting to be assigned. The closed ones among them are paginated. */
export function useUnassignedChats(): UnassignedChats {
  const order = useInboxChatsStore((state) => state.viewOrder.unassigned);
  // The request names the agent's teams, so it waits until they are known.
  const { isSuccess: knowsTeams, isError: lacksTeams } = groupsQuery.useQuery();
  const teamIds = useStableArray(useSyncedQueryData(groupsKeys.get, getUserGroupIds));
  const { data, isPending, isError, hasNextPage, isFetchingNextPage, fetchNextPage } = useChatList(
    getUnassignedChatsRequest(order, teamIds),
    { enabled: knowsTeams, staleTime: FRESH_FOR, refetchOnMount: false, refetchOnWindowFocus: false },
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
    isLoading: isPending && !isError && !lacksTeams,
    hasNextPage,
    isFetchingNextPage,
    fetchNextPage: fetchNext,
  };
}
