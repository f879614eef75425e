/*
 * Makes the same choice as the loader in `teams-index.route.ts`, but while rendering, from the
 * permission hook. Messaging is checked before ticketing, and the order has to match the loader's,
 * or the two would lead to different lists.
 */
import { useLocation } from "react-router";
import { Redirect } from "@/routing/Redirect";
import { useTeamManagementPaths } from "@/routing/team/use-team-management-paths";
import { Permission } from "@/services/permissions/permissions";
import { usePermissionResolver } from "@/services/permissions/use-permission";

export default function TeamsIndexRedirect() {
  const paths = useTeamManagementPaths();
  const { search } = useLocation();
  const { resolver } = usePermissionResolver();
  const to = (pathname: string) => <Redirect to={pathname + search} />;
  if (resolver(Permission.MessagingModuleAccess)) return to(paths.chattingTeams);
  if (resolver(Permission.TicketingModuleAccess)) return to(paths.ticketingTeams);
  return <Redirect to={paths.section} />;
}
