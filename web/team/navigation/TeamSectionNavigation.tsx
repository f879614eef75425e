/*
 * Renders the side navigation links for teammates and teams. Link targets come from
 * useTeamManagementPaths, while the `actions` prop decides which create buttons accompany them. An
 * environment flag chooses between a single Teams link and a collapsible group with one link per
 * entry of TEAM_KINDS. Each of these two branches sits behind its own permission, and inside the
 * group each link is checked once more against the view permission of its kind.
 */
import type { ReactNode } from "react";
import { Button } from "@/design-system/button/Button";
import { SideNavigationGroup } from "@/design-system/side-navigation/SideNavigationGroup";
import { SideNavigationItem } from "@/design-system/side-navigation/SideNavigationItem";
import type { IconComponent } from "@/icons/icon-component";
import { Add } from "@/icons/lib/Add";
import { People } from "@/icons/lib/People";
import { Person } from "@/icons/lib/Person";
import { RestrictAccess } from "@/routing/access/RestrictAccess";
import { PageLink } from "@/routing/PageLink";
import { useIsActivePath } from "@/routing/sections/use-is-active-path";
import { useTeamManagementPaths } from "@/routing/team/use-team-management-paths";
import { EnvironmentFlag, useEnvironmentFlag } from "@/services/flags/environment-flags.instance";
import { Permission } from "@/services/permissions/permissions";
import { TEAM_KINDS } from "../teams/team-kinds";
import { CreateTeamControl } from "./CreateTeamControl";
import type { TeamManagementCreateActions } from "./use-team-management-create-actions";

/**
 * Works out its own active state from `to`, so callers never pass one. An `action` of false, which
 * the invite button becomes without the right to invite, is turned into null.
 */
function Entry({ label, to, icon, action }: { label: string; to: string; icon: IconComponent; action?: ReactNode }) {
  const isActive = useIsActivePath();
  return (
    <SideNavigationItem
      as={PageLink}
      to={to}
      label={label}
      leftNode={{ kind: "icon", source: icon }}
      active={isActive(to)}
      action={action || null}
    />
  );
}

export function TeamSectionNavigation({ actions }: { actions: TeamManagementCreateActions }) {
  const paths = useTeamManagementPaths();
  // The group is no link itself, so its active state is asked for the teams path with a trailing
  // slash.
  const isActive = useIsActivePath();
  const isUnified = useEnvironmentFlag(EnvironmentFlag.UnifiedTeamsList);
  // One element serves both layouts: next to the single Teams link, or at the right of the group's
  // header.
  const createControl = <CreateTeamControl actions={actions} />;
  // False when the viewer may not invite. The button shows only an icon, so the aria-label has to
  // name it.
  const inviteAction = actions.canInviteTeammates && (
    <Button
      kind="plain"
      size="xs"
      icon={Add}
      aria-label="Invite a teammate"
      onClick={actions.handleOpenInviteTeammateModal}
    />
  );
  return (
    <>
      <Entry label="Teammates" to={paths.teammates} icon={Person} action={inviteAction} />
      {isUnified ? (
        <RestrictAccess featurePermission={Permission.ViewTeams}>
          <Entry label="Teams" to={paths.teams} icon={People} action={createControl} />
        </RestrictAccess>
      ) : (
        <RestrictAccess featurePermission={Permission.AccessToLegacyProducts}>
          <SideNavigationGroup
            label="Teams"
            isCollapsible
            defaultOpen
            hasActiveChild={isActive(`${paths.teams}/`)}
            rightNode={createControl}
          >
            {Object.values(TEAM_KINDS).map(({ label, icon, listPath, viewPermission }) => (
              <RestrictAccess key={label} featurePermission={viewPermission}>
                <Entry label={label} to={paths[listPath]} icon={icon} />
              </RestrictAccess>
            ))}
          </SideNavigationGroup>
        </RestrictAccess>
      )}
    </>
  );
}
