import { Link } from "react-router";
import { SideNavigationItem } from "@/design-system/side-navigation/SideNavigationItem";
import { People } from "@/icons/lib/People";
import { useIsActivePath } from "@/routing/sections/use-is-active-path";
import { useTeamManagementPaths } from "@/routing/team/use-team-management-paths";

export function TeamSectionNavigation() {
  const paths = useTeamManagementPaths();
  const isActive = useIsActivePath();
  return (
    <SideNavigationItem
      as={Link}
      to={paths.teammates}
      prefetch="intent"
      label="Teammates"
      leftNode={{ kind: "icon", source: People }}
      active={isActive(paths.teammates)}
    />
  );
}
