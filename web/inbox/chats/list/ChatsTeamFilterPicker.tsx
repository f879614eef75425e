/*
 * Lets an agent narrow the chats to one team through a searchable popover. Team ids come from a
 * hook and their names from the query cache, and both become options. The choice isn't kept here:
 * it goes out through onTeamChange and returns as currentTeam.
 */
import { Filter } from "@/design-system/filter/Filter";
import { useFilterDisclosure } from "@/design-system/filter/use-filter-disclosure";
import { PickerListPanel } from "@/design-system/picker/PickerListPanel";
import { useCachedEntities } from "@/foundation/query/hooks";
import type { ChattingTeam } from "@/services/configuration/configuration.types";
import { groupsKeys } from "@/services/configuration/groups/groups.keys";
import { useGetAgentAssignedChatTeams } from "@/services/configuration/groups/use-get-agent-assigned-chat-teams";
import { ALL_TEAMS } from "./use-team-filter";

const ALL_TEAMS_OPTION = { key: String(ALL_TEAMS), name: "All" };

interface ChatsTeamFilterPickerProps {
  currentTeam: number;
  onTeamChange: (teamId: number) => void;
}

export function ChatsTeamFilterPicker({ currentTeam, onTeamChange }: ChatsTeamFilterPickerProps) {
  const { ids, isSingleTeam } = useGetAgentAssignedChatTeams();
  const teams = useCachedEntities<ChattingTeam>(ids, groupsKeys.get);
  const { isOpen, setOpen, setClose } = useFilterDisclosure();
  // Comes after the hooks, which must run on every render.
  if (isSingleTeam) return null;
  const options = [ALL_TEAMS_OPTION, ...teams.map(({ id, name }) => ({ key: String(id), name }))];
  // An id without an option, such as a team that isn't in the cache yet, shows as "All".
  const chosen = options.find(({ key }) => key === String(currentTeam)) ?? ALL_TEAMS_OPTION;
  return (
    <Filter
      size="sm"
      label="Team"
      tooltipContent="Team"
      value={chosen.name}
      isPopoverVisible={isOpen}
      onPopoverOpen={setOpen}
      onPopoverClose={setClose}
      popoverContent={
        <PickerListPanel
          listAriaLabel="Team"
          searchPlaceholder="Search"
          options={options}
          selectedKeys={[chosen.key]}
          onSelect={(selected) => {
            // Options have string keys while callers use numbers, so "7" becomes 7 here. An empty
            // selection means all teams.
            onTeamChange(Number.parseInt((selected?.[0] ?? ALL_TEAMS_OPTION).key, 10));
            setClose();
          }}
        />
      }
    />
  );
}
