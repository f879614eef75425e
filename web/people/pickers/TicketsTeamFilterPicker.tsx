import { useGetAgentAssignedTicketTeams } from "@/services/fernholt/teams/use-get-agent-assigned-ticket-teams";
import { TeamFilterChip } from "./TeamFilterChip";
import { ALL_TEAMS_ID, useTicketTeamsPickerItems } from "./use-ticket-teams-picker-items";

interface TicketsTeamFilterPickerProps {
  /** A team's ID, or `ALL_TEAMS_ID`. */
  currentTeam: string;
  onTeamChange: (teamId: string) => void;
}

/** The team chip of settings lists. Suspends until the teams are loaded. */
export function TicketsTeamFilterPicker({ currentTeam, onTeamChange }: TicketsTeamFilterPickerProps) {
  const { teams } = useGetAgentAssignedTicketTeams();
  const options = useTicketTeamsPickerItems({ teams, includeAllTeamsOption: true, showShortAllTeamsName: true });
  return (
    <TeamFilterChip options={options} currentKey={currentTeam} onChange={(key) => onTeamChange(key ?? ALL_TEAMS_ID)} />
  );
}
