import { useSearchParams } from "react-router";
import type { PickerOption } from "@/design-system/picker/picker.types";
import { useCachedEntities } from "@/foundation/query/hooks";
import type { ChattingTeam } from "@/services/configuration/configuration.types";
import { groupsKeys } from "@/services/configuration/groups/groups.keys";
import { useGetAgentAssignedChatTeams } from "@/services/configuration/groups/use-get-agent-assigned-chat-teams";
import { GROUP_PARAM, parseGroupParam } from "./group-search-param";

/** The teams that the viewer may set up, by id. */
export function useFormsTeamOptions(): PickerOption[] {
  const { ids } = useGetAgentAssignedChatTeams();
  return useCachedEntities<ChattingTeam>(ids, groupsKeys.get)
    .toSorted((a, b) => a.id - b.id)
    .map(({ id, name }) => ({ key: String(id), name }));
}

/** The team of the URL if the viewer may set it up, else their first. Picker, screens and requests all use this one. */
export function useFormsTeam(): number {
  const [searchParams] = useSearchParams();
  const ids = useGetAgentAssignedChatTeams().ids.map(Number);
  const requested = parseGroupParam(searchParams.get(GROUP_PARAM));
  if (requested !== undefined && ids.includes(requested)) return requested;
  return ids.length > 0 ? Math.min(...ids) : 0;
}
