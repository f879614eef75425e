import { useStableArray, useSyncedQueryData } from "@/foundation/query/hooks";
import { getUserGroupIds } from "@/services/configuration/groups/get-user-group-ids";
import { groupsKeys } from "@/services/configuration/groups/groups.keys";
import { groupsQuery } from "@/services/configuration/groups/groups.list";

/** The ids of the signed-in agent's chatting teams. Suspends until the teams are known. */
export function useUserGroupIds(): readonly string[] {
  groupsQuery.useSuspenseQuery();
  return useStableArray(useSyncedQueryData(groupsKeys.get, getUserGroupIds));
}
