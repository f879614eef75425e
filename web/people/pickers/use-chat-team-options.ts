import type { PickerOption } from "@/design-system/picker/picker.types";
import { useCachedEntities } from "@/foundation/query/hooks";
import type { ChattingTeam } from "@/services/configuration/configuration.types";
import { groupsKeys } from "@/services/configuration/groups/groups.keys";
import { useGetAgentAssignedChatTeams } from "@/services/configuration/groups/use-get-agent-assigned-chat-teams";

/** The chatting teams that the viewer may pick, ordered by id. Suspends. */
export function useChatTeamOptions(): PickerOption[] {
  const { ids } = useGetAgentAssignedChatTeams();
  return useCachedEntities<ChattingTeam>(ids, groupsKeys.get)
    .toSorted((a, b) => a.id - b.id)
    .map(({ id, name }) => ({ key: String(id), name }));
}
