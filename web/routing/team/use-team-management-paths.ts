/*
 * Builds the team management paths according to the TeamsAndTeammatesInSettings flag, as a plain
 * function for loaders and as a hook whose result stays the same object until the flag's value
 * changes.
 */
import { useMemo } from "react";
import { buildTeamManagementPaths, type TeamManagementPaths } from "@/foundation/paths/team-management-paths";
import { EnvironmentFlag, environmentFlags } from "@/services/flags/environment-flags.instance";

export const isTeamManagementInSettings = () =>
  environmentFlags().isEnabled(EnvironmentFlag.TeamsAndTeammatesInSettings);

/** For loaders and other code outside components. */
export const getTeamManagementPaths = () => buildTeamManagementPaths(isTeamManagementInSettings());

export function useTeamManagementPaths(): TeamManagementPaths {
  const inSettings = isTeamManagementInSettings();
  return useMemo(() => buildTeamManagementPaths(inSettings), [inSettings]);
}
