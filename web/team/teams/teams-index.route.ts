/*
 * Redirects the teams index before it renders. Messaging access wins over ticketing access, and
 * the query string is kept for both lists; without either, the visitor goes to the section path
 * without the query.
 */
import { redirect } from "react-router";
import { getTeamManagementPaths } from "@/routing/team/use-team-management-paths";
import { signedInLoader } from "@/services/auth/signed-in-loader";
import { loadPermissionResolver, Permission } from "@/services/permissions/permissions";

export const loader = signedInLoader(async ({ request }) => {
  const { chattingTeams, ticketingTeams, section } = getTeamManagementPaths();
  const { search } = new URL(request.url);
  const has = await loadPermissionResolver();
  if (has(Permission.MessagingModuleAccess)) return redirect(chattingTeams + search);
  return redirect(has(Permission.TicketingModuleAccess) ? ticketingTeams + search : section);
});
