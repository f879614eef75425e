import { useMemo } from "react";
import { useCachedEntities } from "@/foundation/query/hooks";
import type { ChattingTeam } from "@/services/configuration/configuration.types";
import { groupsKeys } from "@/services/configuration/groups/groups.keys";
import { groupsQuery } from "@/services/configuration/groups/groups.list";
import { useSuspenseCurrentAgentGroupIds } from "@/services/configuration/groups/use-current-agent-group-ids";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";

/** Which teams' campaigns the agent may manage. Suspends until that is known. */
export function useCampaignGroupAccess() {
  const canManageAllGroups = usePermission(Permission.ManageAllGreetings);
  const agentGroupIds = useSuspenseCurrentAgentGroupIds();
  return useMemo(
    () => ({
      canManageAllGroups,
      agentGroupIds,
      canManageCampaignGroup: (groupId: string) => canManageAllGroups || agentGroupIds.includes(groupId),
    }),
    [canManageAllGroups, agentGroupIds],
  );
}

/** The ids of the teams that the agent may publish in; none until the teams have loaded. */
export function useManageableGroupIds(): string[] {
  const { canManageCampaignGroup } = useCampaignGroupAccess();
  const teams = useCachedEntities<ChattingTeam>(groupsQuery.useQuery().data, groupsKeys.get);
  return useMemo(
    () => teams.map(({ id }) => String(id)).filter(canManageCampaignGroup),
    [teams, canManageCampaignGroup],
  );
}
