import { Permission } from "../../permissions/permissions";
import { usePermission } from "../../permissions/use-permission";
import { groupsQuery } from "./groups.list";
import { useSuspenseCurrentAgentGroupIds } from "./use-current-agent-group-ids";

/** The chatting teams that the agent may pick: all for those who manage teams, else their own. Suspends. */
export function useGetAgentAssignedChatTeams(): { ids: readonly string[]; isSingleTeam: boolean } {
  const managesTeams = usePermission(Permission.ManageChattingTeams);
  const allIds = groupsQuery.useSuspenseQuery().data;
  const ownIds = useSuspenseCurrentAgentGroupIds();
  const ids = managesTeams ? allIds : ownIds;
  return { ids, isSingleTeam: ids.length <= 1 };
}
