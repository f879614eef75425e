import { Filter } from "@/design-system/filter/Filter";
import { optionTooltipPlacements } from "@/design-system/filter/option-tooltip-placements";
import { useFilterDisclosure } from "@/design-system/filter/use-filter-disclosure";
import { PickerListPanel } from "@/design-system/picker/PickerListPanel";
import { useGetAgentAssignedTicketTeams } from "@/services/fernholt/teams/use-get-agent-assigned-ticket-teams";
import { ALL_TEAMS_ID, useTicketTeamsPickerItems } from "./use-ticket-teams-picker-items";

interface TicketsTeamFilterPickerProps {
  /** A team's ID, or `ALL_TEAMS_ID`. */
  currentTeam: string;
  onTeamChange: (teamId: string) => void;
}

/** The team chip of settings lists. Suspends until the teams are loaded. */
export function TicketsTeamFilterPicker({ currentTeam, onTeamChange }: TicketsTeamFilterPickerProps) {
  const { teams, isSingleTeam } = useGetAgentAssignedTicketTeams();
  const options = useTicketTeamsPickerItems({ teams, includeAllTeamsOption: true, showShortAllTeamsName: true });
  const { isOpen, setOpen, setClose } = useFilterDisclosure();
  if (isSingleTeam) return null;
  const selected = options.find(({ key }) => key === currentTeam) ?? options[0];
  return (
    <Filter
      size="sm"
      label="Team"
      value={selected?.name ?? "No teams available"}
      tooltipContent="Team"
      isPopoverVisible={isOpen}
      onPopoverOpen={setOpen}
      onPopoverClose={setClose}
      popoverContent={
        <PickerListPanel
          listAriaLabel="Team"
          searchPlaceholder="Search team"
          noResultsText="No results found"
          optionTooltipAllowedPlacements={optionTooltipPlacements}
          options={options}
          selectedKeys={selected && [selected.key]}
          onSelect={(chosen) => {
            onTeamChange(chosen?.[0]?.key ?? ALL_TEAMS_ID);
            setClose();
          }}
        />
      }
    />
  );
}
