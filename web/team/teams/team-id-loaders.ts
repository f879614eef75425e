/*
 * Builds route loaders that check the team id in the URL. A missing or well-formed id passes with
 * `null`, while another, such as "0x1" for chatting, redirects to the list.
 */
import { type Params, redirect } from "react-router";
import { getTeamManagementPaths } from "@/routing/team/use-team-management-paths";

const createTeamIdLoader =
  (pattern: RegExp, list: "chattingTeams" | "ticketingTeams") =>
  ({ params: { teamId } }: { params: Params }) =>
    teamId === undefined || pattern.test(teamId) ? null : redirect(getTeamManagementPaths()[list]);

export const chattingTeamIdLoader = createTeamIdLoader(/^\d+$/, "chattingTeams");
export const ticketingTeamIdLoader = createTeamIdLoader(
  /^[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}$/i,
  "ticketingTeams",
);
