import { Navigate, useLocation } from "react-router";
import { useTeamManagementPaths } from "@/routing/team/use-team-management-paths";
import { Permission } from "@/services/permissions/permissions";
import { usePermissionResolver } from "@/services/permissions/use-permission";

export default function TeamsIndexRedirect() {
  const paths = useTeamManagementPaths();
  const { search, hash } = useLocation();
  const { resolver } = usePermissionResolver();
  const to = (pathname: string) => <Navigate to={{ pathname, search, hash }} replace />;
  if (resolver(Permission.MessagingModuleAccess)) return to(paths.chattingTeams);
  if (resolver(Permission.TicketingModuleAccess)) return to(paths.ticketingTeams);
  return <Navigate to={paths.section} replace />;
}
