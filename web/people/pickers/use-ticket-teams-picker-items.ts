/*
 * Turns ticketing teams into picker options and puts the entries that stand for several teams in
 * front when asked. The default team comes from the license, and the result is memoized for
 * pickers that render often.
 */
import { useMemo } from "react";
import type { PickerOption } from "@/design-system/picker/picker.types";
import { People } from "@/icons/lib/People";
import { UsersGroup } from "@/icons/lib/UsersGroup";
import type { TicketingTeam } from "@/services/fernholt/help-desk.types";
import { useLicense } from "@/services/fernholt/licenses/use-license";
import { MY_TEAMS } from "@/services/fernholt/tickets/ticket-filters.types";

/**
 * Shares the key space of team IDs, so callers have to tell it apart from a real team.
 */
export const ALL_TEAMS_ID = "all";

export type PickableTeam = Pick<TicketingTeam, "ID" | "name">;

interface TeamPickerItemsOptions {
  teams: readonly PickableTeam[];
  /** "All" in place of "All teams", for where a label already says "Team". */
  showShortAllTeamsName?: boolean;
  includeAllTeamsOption?: boolean;
  includeMyTeamsOption?: boolean;
}

/** The picker options of ticketing teams, in the given order, with the default team marked. */
export function useTicketTeamsPickerItems({
  teams,
  showShortAllTeamsName = false,
  includeAllTeamsOption = false,
  includeMyTeamsOption = false,
}: TeamPickerItemsOptions): PickerOption[] {
  // Undefined without a license, and then no team is marked as the default.
  const defaultTeamID = useLicense()?.defaultTeamID;
  return useMemo(() => {
    // `map` makes a new array, so the `unshift` calls below leave the caller's `teams` untouched.
    const options = teams.map(
      ({ ID, name }): PickerOption => ({
        key: ID,
        name,
        secondaryText: ID === defaultTeamID ? "Default team" : undefined,
        avatar: { type: "text", shape: "rounded-square" },
      }),
    );
    if (includeMyTeamsOption) options.unshift({ key: MY_TEAMS, name: "My teams", icon: People });
    // Added last because `unshift` puts it in front: with both options on, the order is all teams,
    // "My teams", then the teams themselves.
    if (includeAllTeamsOption) {
      options.unshift({ key: ALL_TEAMS_ID, name: showShortAllTeamsName ? "All" : "All teams", icon: UsersGroup });
    }
    return options;
  }, [teams, defaultTeamID, showShortAllTeamsName, includeAllTeamsOption, includeMyTeamsOption]);
}
