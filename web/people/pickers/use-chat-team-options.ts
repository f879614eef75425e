import type { PickerOption } from "@/design-system/picker/picker.types";
import { useCachedEntities } from "@/foundation/query/hooks";
import type { ChattingTeam } from "@/services/configuration/configuration.types";
import { groupsKeys } from "@/services/configuration/groups/groups.keys";
import { useGetAgentAssignedChatTeams } from "@/services/configuration/groups/use-get-agent-assigned-chat-teams";

/** What is given to the general team can be used by every team. */
const ALL_TEAMS = { id: 0, name: "All teams" };

/** The teams that may use something, such as a tag. Suspends. */
export const useChatAccessOptions = (): PickerOption[] =>
  useChatTeamOptions().map((team) => (team.key === String(ALL_TEAMS.id) ? { ...team, name: ALL_TEAMS.name } : team));

/** The chatting teams that the viewer may pick, ordered by id. Suspends. */
export function useChatTeamOptions(): PickerOption[] {
  const { ids } = useGetAgentAssignedChatTeams();
  return useCachedEntities<ChattingTeam>(ids, groupsKeys.get)
    .toSorted((a, b) => a.id - b.id)
    .map(({ id, name }) => ({ key: String(id), name }));
}
