import { Outlet, useLocation } from "react-router";
import { Redirect } from "@/routing/Redirect";
import { isTeamManagementInSettings } from "@/routing/team/use-team-management-paths";

/** Keeps a visitor on the current placement of the teammate and team screens. */
export function PlacementRedirectLayout({ isInSettings }: { isInSettings: boolean }) {
  const { pathname, search, state } = useLocation();
  if (isInSettings === isTeamManagementInSettings()) return <Outlet />;
  const moved = isInSettings
    ? pathname.replace(/^\/settings\//i, "/team/")
    : pathname.replace(/^\/team\//i, "/settings/");
  return <Redirect to={moved + search} state={state} />;
}
