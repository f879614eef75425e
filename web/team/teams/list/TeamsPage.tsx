/*
 * Lays out the list screen for one kind of team, with the table passed as children and the details
 * passed as a node beside it. The kind decides the label, the paths, the create action and the
 * permission behind it. Behind an environment flag, the chatting and ticketing lists appear as
 * tabs of one page titled "Teams"; otherwise the page is titled by its kind and has no tabs.
 */
import type { ReactNode } from "react";
import { Button } from "@/design-system/button/Button";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { TableSkeleton } from "@/design-system/list/TableSkeleton";
import { Page } from "@/design-system/page/Page";
import { Add } from "@/icons/lib/Add";
import { People } from "@/icons/lib/People";
import { useTeamManagementPaths } from "@/routing/team/use-team-management-paths";
import { useLinkProps } from "@/routing/use-link-props";
import { EnvironmentFlag, useEnvironmentFlag } from "@/services/flags/environment-flags.instance";
import { usePermissionResolver } from "@/services/permissions/use-permission";
import { TeamListLayout } from "../../list-frame/TeamListLayout";
import { MobileAppPromoBanner } from "../../MobileAppPromoBanner";
import { useCreateTeamActions } from "../../navigation/use-create-team-actions";
import type { TeamKind } from "../../teams-store";
import { TEAM_KINDS } from "../team-kinds";
import { TeamDetailsSkeleton } from "./TeamDetails";

interface TeamsPageProps {
  kind: TeamKind;
  teamId: string | undefined;
  details: ReactNode;
  children: ReactNode;
}

export function TeamsPage({ kind, teamId, details, children }: TeamsPageProps) {
  const paths = useTeamManagementPaths();
  const { resolver } = usePermissionResolver();
  const getLinkProps = useLinkProps();
  const isUnified = useEnvironmentFlag(EnvironmentFlag.UnifiedTeamsList);
  const actions = useCreateTeamActions();
  // The permission and the action are picked as a pair, so the button can't be enabled by the
  // right to create one kind of team and then open the form for the other.
  const [canCreate, openCreate] =
    kind === "chatting"
      ? [actions.canCreateChattingTeam, actions.openCreateChattingTeam]
      : [actions.canCreateTicketingTeam, actions.openCreateTicketingTeam];
  const { label, listPath } = TEAM_KINDS[kind];
  // The tabs follow the key order of `TEAM_KINDS`, chatting first. A kind the viewer may not view
  // is left out, so someone who may view just one kind gets a single tab.
  const tabs = Object.entries(TEAM_KINDS)
    .filter(([, { viewPermission }]) => resolver(viewPermission))
    .map(([key, tab]) => ({ key, label: tab.label, selected: key === kind, ...getLinkProps(paths[tab.listPath]) }));

  // Without the permission the button stays visible but disabled, and the tooltip gives the
  // reason.
  const newTeamButton = (
    <Button
      kind="primary"
      size="sm"
      icon={Add}
      disabled={!canCreate}
      tooltipContent={canCreate ? undefined : "Only admins can create teams."}
      onClick={() => openCreate()}
    >
      New team
    </Button>
  );
  // The boundary is keyed by team id, so choosing another team remounts the details: their local
  // state starts afresh, and so does the boundary itself.
  return (
    <TeamListLayout
      panelId={`${kind}-teams`}
      detailsLabel="Team details"
      detailsIcon={People}
      listPath={paths[listPath]}
      selectedId={teamId}
      list={
        <Page
          title={isUnified ? "Teams" : `${label} teams`}
          tabs={isUnified ? tabs : undefined}
          actions={newTeamButton}
          skeleton={<TableSkeleton size="large" columns={3} withAvatar />}
          width="wide"
          fill
        >
          <MobileAppPromoBanner location={`${kind}GroupDetail`} />
          {children}
        </Page>
      }
      details={
        <ContentBoundary key={teamId} loadingFallback={<TeamDetailsSkeleton />}>
          {details}
        </ContentBoundary>
      }
    />
  );
}
