import { useStableArray, useSyncedQueryData } from "@/foundation/query/hooks";
import { accountQuery } from "../../accounts/accounts.get";
import { getUserGroupIds } from "./get-user-group-ids";
import { groupsKeys } from "./groups.keys";
import { groupsQuery } from "./groups.list";

const useCachedGroupIds = () => useStableArray(useSyncedQueryData(groupsKeys.get, getUserGroupIds));

/** The ids of the signed-in agent's chatting teams; none until the teams are loaded. */
export function useCurrentAgentGroupIds(): readonly string[] {
  accountQuery.useQuery();
  groupsQuery.useQuery();
  return useCachedGroupIds();
}

/** The ids of the signed-in agent's chatting teams. Suspends until the teams are loaded. */
export function useSuspenseCurrentAgentGroupIds(): readonly string[] {
  accountQuery.useSuspenseQuery();
  groupsQuery.useSuspenseQuery();
  return useCachedGroupIds();
}
