/*
 * Refuses a team id that no team in the workspace has.
 */
import { invalid } from "../../core/service-error";
import type { Workspace } from "../../core/workspace";

export function requireTeam({ teams }: Workspace, teamId: number): void {
  if (!teams.some(({ id }) => id === teamId)) throw invalid(`There is no team ${teamId}`);
}
