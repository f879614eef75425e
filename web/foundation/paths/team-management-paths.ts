import { isAtOrBelow } from "./is-at-or-below";

/** The screens of teammates and teams, which live in the settings or in a section of their own. */
export function buildTeamManagementPaths(inSettings: boolean) {
  const base = inSettings ? "/settings" : "/team";
  const teammates = `${base}/teammates`;
  const teams = `${base}/teams`;
  const chattingTeams = `${teams}/chatting`;
  const ticketingTeams = `${teams}/ticketing`;
  return {
    /** The root of the section that holds these screens. */
    section: base,
    teammates,
    teams,
    chattingTeams,
    ticketingTeams,
    teammate: (id: string) => `${teammates}/${id}`,
    teammateEdit: (id: string, section?: string) => `${teammates}/${id}/edit${section ? `/${section}` : ""}`,
    chattingTeam: (id: string) => `${chattingTeams}/${id}`,
    chattingTeamEdit: (id: string) => `${chattingTeams}/${id}/edit`,
    ticketingTeam: (id: string) => `${ticketingTeams}/${id}`,
    ticketingTeamEdit: (id: string) => `${ticketingTeams}/${id}/edit`,
  };
}
export type TeamManagementPaths = ReturnType<typeof buildTeamManagementPaths>;

/** Rewrites a team management path for the current placement; other paths are returned unchanged. */
export function rewriteTeamManagementPath(pathname: string, inSettings: boolean): string {
  const [source, target] = inSettings ? ["/team", "/settings"] : ["/settings", "/team"];
  const isOutdated = ["teams", "teammates"].some((section) => isAtOrBelow(pathname, `${source}/${section}`));
  return isOutdated ? target + pathname.slice(source.length) : pathname;
}

/** The teammates list narrowed to those whom a member can ask for more rights. */
export const getAdministratorsPath = ({ teammates }: TeamManagementPaths) => `${teammates}?roles=administrator`;

/** Maps a path that the help desk's own screens link to onto this application's. */
export const mapLegacyTeamPath = (path: string, paths: TeamManagementPaths): string =>
  path === "/admin/teammates"
    ? getAdministratorsPath(paths)
    : path.replace("/automations/ticket-rules", "/settings/routing/ticket-rules");
