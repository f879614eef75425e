import { useNextPage } from "@/foundation/query/use-next-page";
import { getFoundChats, getListedChatIds, useChatList } from "@/services/agent-chat/chats/chat-lists";
import { groupsQuery } from "@/services/configuration/groups/groups.list";
import { useCurrentAgentGroupIds } from "@/services/configuration/groups/use-current-agent-group-ids";
import { getUnassignedChatsRequest } from "@/stores/inbox-chats/unassigned-chats-request";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { readUnassignedChatIds, useLiveChats } from "./live-chats";

/** Long enough that the screen reuses its loader's data, short enough that reversing the order refetches. */
const FRESH_FOR = 10_000;

export interface UnassignedChats {
  ids: readonly string[];
  /** The total, including pages that haven't been fetched. */
  totalFoundChats: number;
  isLoading: boolean;
  /** Set while the list, or its next page, has failed to load. */
  retry: (() => void) | undefined;
  isFetchingNextPage: boolean;
  fetchNextPage: () => void;
}

function useUnassignedChatsQuery() {
  const order = useInboxChatsStore((state) => state.viewOrder.unassigned);
  // The request names the agent's teams, so it waits until they are known.
  const { data: teams, isError: hasTeamsError, refetch: refetchTeams } = groupsQuery.useQuery();
  const knowsTeams = teams !== undefined;
  const teamIds = useCurrentAgentGroupIds();
  const query = useChatList(getUnassignedChatsRequest(order, teamIds), {
    enabled: knowsTeams,
    staleTime: FRESH_FOR,
    refetchOnMount: false,
    refetchOnWindowFocus: false,
  });
  const hasFailed = knowsTeams ? query.isError && !query.isFetchingNextPage : hasTeamsError;
  return { query, knowsTeams, refetchTeams, hasFailed };
}

/** False while they are loading or have failed to load. */
export function useKnowsUnassignedChats(): boolean {
  const { query, hasFailed } = useUnassignedChatsQuery();
  return !query.isPending && !hasFailed;
}

/** The chats waiting to be assigned. The closed ones among them are paginated. */
export function useUnassignedChats(): UnassignedChats {
  const { query, knowsTeams, refetchTeams, hasFailed } = useUnassignedChatsQuery();
  const { data, isFetchNextPageError, isFetchingNextPage, refetch } = query;
  const ids = useLiveChats((chats) => chats.unassigned);
  const fetchedIds = new Set(readUnassignedChatIds());
  const arrived = ids.filter((id) => !fetchedIds.has(id));
  const assigned = getListedChatIds(data).filter((id) => !ids.includes(id));

  const fetchNextPage = useNextPage(query, ids.length);

  const retryList = isFetchNextPageError ? fetchNextPage : refetch;
  const retry = knowsTeams ? retryList : refetchTeams;

  return {
    ids,
    totalFoundChats: getFoundChats(data) + arrived.length - assigned.length,
    isLoading: !data && !hasFailed,
    retry: hasFailed ? () => void retry() : undefined,
    isFetchingNextPage,
    fetchNextPage,
  };
}
