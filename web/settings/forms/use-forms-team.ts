import { useSearchParams } from "react-router";
import { useGetAgentAssignedChatTeams } from "@/services/configuration/groups/use-get-agent-assigned-chat-teams";
import { GROUP_PARAM, parseGroupParam } from "./group-search-param";

/** The team of the URL if the viewer may set it up, else their first. Picker, screens and requests all use this one. */
export function useFormsTeam(): number {
  const [searchParams] = useSearchParams();
  const ids = useGetAgentAssignedChatTeams().ids.map(Number);
  const requested = parseGroupParam(searchParams.get(GROUP_PARAM));
  if (requested !== undefined && ids.includes(requested)) return requested;
  return ids.length > 0 ? Math.min(...ids) : 0;
}
