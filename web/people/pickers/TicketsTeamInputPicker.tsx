/*
 * Offers ticketing teams in a form, and renders nothing when the business has no more than one
 * team.
 */
import { KeyPicker, type KeyPickerFieldProps } from "@/design-system/picker/KeyPicker";
import { ticketingTeams } from "@/services/fernholt/teams/teams.list";
import { type PickableTeam, useTicketTeamsPickerItems } from "./use-ticket-teams-picker-items";

interface TicketsTeamInputPickerProps extends KeyPickerFieldProps {
  teams: readonly PickableTeam[];
  selectedTeamId: string | null | undefined;
  onChange: (teamId: string) => void;
  includeAllTeamsOption?: boolean;
}

/** The team field of forms. A business with a single team has no such field. */
export function TicketsTeamInputPicker({
  teams,
  selectedTeamId,
  includeAllTeamsOption,
  ...props
}: TicketsTeamInputPickerProps) {
  // Counts all teams of the business, not just those offered, so a narrowed `teams` with one entry
  // still shows the field. Until the list is loaded, the length of `teams` stands in.
  const teamCount = ticketingTeams.list.useQuery().data?.length ?? teams.length;
  const options = useTicketTeamsPickerItems({ teams, includeAllTeamsOption });
  // Comes after the hooks, which must run in the same order on every render.
  if (teamCount <= 1) return null;
  return (
    <KeyPicker
      data-testid="team-picker"
      placeholder="Search team"
      searchMode="always"
      {...props}
      options={options}
      selectedKey={selectedTeamId}
    />
  );
}
