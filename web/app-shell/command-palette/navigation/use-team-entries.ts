/*
 * Lists the teammates and team screens as palette entries, for other sources to include in their
 * own lists. A flag chooses between one list of teams and separate lists by kind, and permissions
 * narrow that choice. The result is memoized, so those sources can depend on it.
 */
import { useMemo } from "react";
import { People } from "@/icons/lib/People";
import { UsersGroup } from "@/icons/lib/UsersGroup";
import { useTeamManagementPaths } from "@/routing/team/use-team-management-paths";
import { EnvironmentFlag, useEnvironmentFlag } from "@/services/flags/environment-flags.instance";
import { Permission } from "@/services/permissions/permissions";
import { usePermissionResolver } from "@/services/permissions/use-permission";
import type { NavigationEntry } from "./navigation-entry";

/** The screens of teammates and teams that the viewer may open. */
export function useTeamEntries(): NavigationEntry[] {
  const { resolver: can } = usePermissionResolver();
  const hasUnifiedList = useEnvironmentFlag(EnvironmentFlag.UnifiedTeamsList);
  const paths = useTeamManagementPaths();
  return useMemo(() => {
    // False whenever the unified list is on, so "Teams" never appears beside "Chatting teams" or
    // "Ticketing teams". Each separate list needs its own permission as well.
    const hasSeparateLists = !hasUnifiedList && can(Permission.AccessToLegacyProducts);
    // Every screen has a row, with its condition as the last part. "Teammates" is always shown, so
    // the result is never empty.
    const screens: [id: string, name: string, icon: NavigationEntry["icon"], to: string, isShown: boolean][] = [
      ["teammates", "Teammates", People, paths.teammates, true],
      ["teams", "Teams", UsersGroup, paths.teams, hasUnifiedList && can(Permission.ViewTeams)],
      [
        "chatting-teams",
        "Chatting teams",
        UsersGroup,
        paths.chattingTeams,
        hasSeparateLists && can(Permission.ViewChattingTeams),
      ],
      [
        "ticketing-teams",
        "Ticketing teams",
        UsersGroup,
        paths.ticketingTeams,
        hasSeparateLists && can(Permission.ViewTicketingTeams),
      ],
    ];
    return screens
      .filter(([, , , , isShown]) => isShown)
      .map(([id, name, icon, to]) => ({ id, name, icon, to, description: "Team", keywords: [name, `Team ${name}`] }));
  }, [can, hasUnifiedList, paths]);
}
