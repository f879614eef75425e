/*
 * Shows the ticketing teams as a list with a details panel for the selected one. The team id from
 * the route is read once at the top and passed to both sides, which each get their rows from
 * `useTicketingTeams`. The list also hosts the delete dialog: a row's actions open it through the
 * admin store under the same modal type, so the two must keep using
 * `ModalType.DeleteTicketingTeam`. Access is restricted by the permission to view ticketing teams.
 */
import { Icon } from "@/design-system/icon/Icon";
import { Link } from "@/design-system/link/Link";
import type { TableColumn } from "@/design-system/table/table.types";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { ticketRulesPaths } from "@/foundation/paths/ticket-paths";
import { Info } from "@/icons/lib/Info";
import { useTeamManagementPaths } from "@/routing/team/use-team-management-paths";
import { useLinkProps } from "@/routing/use-link-props";
import { useDeleteTicketingTeam } from "@/services/fernholt/teams/teams.delete";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { ModalType } from "@/stores/admin";
import { DeleteTeamModal } from "../list/DeleteTeamModal";
import { NoTeamSelected, TeamDetails } from "../list/TeamDetails";
import styles from "../list/Teams.module.css";
import { TeamsPage } from "../list/TeamsPage";
import { TeamsTable } from "../list/TeamsTable";
import { RestrictTeams } from "../RestrictTeams";
import { EmailNotificationsSection } from "./EmailNotifications";
import { TicketingTeamActions } from "./TicketingTeamActions";
import { type TicketingTeamRow, useTicketingTeamId, useTicketingTeams } from "./use-ticketing-teams";

/**
 * The first number leaves out members who can't get tickets whatever the team's setting. With five
 * members, three of them switched on and one of those off in their own ticket settings, this gives
 * "2/5".
 */
const getAutoAssignShare = ({ autoAssignedCount, members }: TicketingTeamRow) =>
  `${autoAssignedCount}/${members.length}`;

/**
 * A component instead of plain text, because the header needs hooks for the link and the
 * permission. Users who can't manage rules read the same sentence without the link. The icon is
 * focusable, so the tooltip can be reached by keyboard.
 */
function AutoAssignHeader() {
  const rulesLink = useLinkProps()(ticketRulesPaths.settings);
  const canManageRules = usePermission(Permission.ManageTicketingRules);
  return (
    <div className={styles.inline}>
      <Tooltip
        kind="invert"
        placement="top"
        portal
        portalProps={{ id: "auto-assign-header-tooltip-portal" }}
        triggerClassName={styles.inline}
        triggerRenderer={<Icon source={Info} size="small" tabIndex={0} aria-label="Auto-assign information" />}
      >
        This setting allows for the auto-assignment of tickets in your{" "}
        {canManageRules ? <Link {...rulesLink}>active rules</Link> : "active rules"}.
      </Tooltip>
      Auto-assign
    </div>
  );
}

const AUTO_ASSIGN: TableColumn<TicketingTeamRow> = {
  key: "autoAssign",
  header: <AutoAssignHeader />,
  size: 140,
  renderCell: getAutoAssignShare,
};

/**
 * The dialog is mounted once beside the table, not once per row; the row that opens it supplies
 * the team's id and name.
 */
function TicketingTeamsList({ teamId }: { teamId: string | undefined }) {
  const teams = useTicketingTeams();
  const deleteTeam = useDeleteTicketingTeam();
  const paths = useTeamManagementPaths();
  return (
    <>
      <TeamsTable
        kind="ticketing"
        {...{ teams, teamId }}
        statusColumn={AUTO_ASSIGN}
        renderActions={(team) => <TicketingTeamActions {...team} />}
      />
      <DeleteTeamModal
        type={ModalType.DeleteTicketingTeam}
        listPath={paths.ticketingTeams}
        consequences="will be removed with its metrics, tags, and canned responses. Tickets go to the default team. Teammates won’t be deleted."
        onDelete={deleteTeam.mutateAsync}
      />
    </>
  );
}

function TicketingTeamDetailsPanel({ teamId }: { teamId: string | undefined }) {
  // The match is exact, and the id from the route has been lowercased, so it relies on lowercase
  // record ids. A missing id and one that matches no team both end in `NoTeamSelected`.
  const team = useTicketingTeams().find(({ id }) => id === teamId);
  if (!team) return <NoTeamSelected />;
  return (
    <TeamDetails kind="ticketing" team={team} summary={`Auto-assign: ${getAutoAssignShare(team)}`}>
      <EmailNotificationsSection team={team.record} />
    </TeamDetails>
  );
}

/**
 * Reads just the route parameter. The team data is loaded by the children, so it is they, not this
 * component, that suspend.
 */
export function TicketingTeamsPage() {
  const teamId = useTicketingTeamId();
  return (
    <RestrictTeams permission={Permission.ViewTicketingTeams}>
      <TeamsPage kind="ticketing" teamId={teamId} details={<TicketingTeamDetailsPanel teamId={teamId} />}>
        <TicketingTeamsList teamId={teamId} />
      </TeamsPage>
    </RestrictTeams>
  );
}
