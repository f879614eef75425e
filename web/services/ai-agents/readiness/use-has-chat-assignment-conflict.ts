import { groupsQuery } from "../../configuration/groups/groups.list";
import { Permission } from "../../permissions/permissions";
import { usePermission } from "../../permissions/use-permission";
import { aiAgentQuery } from "../agents/agents.get";
import { useLaunchGuideVisibility } from "./launch-guide-visibility";
import { useManualRoutingInfo } from "./use-manual-routing-info";

const GENERAL_TEAM = "0";

/**
 * Whether a launched agent gets no chats from some of its teams, because those leave them to be picked up by hand.
 * Only people who can change that are told.
 */
export function useHasChatAssignmentConflict(agentId: string): boolean {
  const { teams } = aiAgentQuery.useSuspenseQuery(agentId).data;
  const { isComplete } = useLaunchGuideVisibility(agentId);
  const { data: teamIds = [] } = groupsQuery.useQuery({ enabled: usePermission(Permission.ManageChattingTeams) });
  const { status } = useManualRoutingInfo(teams);
  return teamIds.some((id) => id !== GENERAL_TEAM) && isComplete && status !== "none";
}
