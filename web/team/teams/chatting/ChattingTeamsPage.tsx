/*
 * Shows the chatting teams as a table with a details panel for the selected one. The team id is
 * read once at the top and goes to both sides, so the marked row and the panel can't disagree.
 * Each row and the panel work out who is accepting chats through the same hook, from the members'
 * statuses and the team's assignment. Deleting takes two steps: a row's menu opens the modal
 * through the admin store, and the list's DeleteTeamModal carries it out.
 */
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { Icon } from "@/design-system/icon/Icon";
import { StatusBadge } from "@/design-system/status-badge/StatusBadge";
import { RowMenu } from "@/design-system/table/RowMenu";
import type { TableColumn } from "@/design-system/table/table.types";
import { Text } from "@/design-system/text/Text";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { Delete } from "@/icons/lib/Delete";
import { Edit } from "@/icons/lib/Edit";
import { Warning } from "@/icons/lib/Warning";
import { useTeamManagementPaths } from "@/routing/team/use-team-management-paths";
import { toAvatarStatus } from "@/services/agent-chat/routing-status/routing-status-display";
import { useDeleteGroup } from "@/services/configuration/groups/groups.delete";
import { Permission } from "@/services/permissions/permissions";
import { ModalType, useAdminStore } from "@/stores/admin";
import { DeleteTeamModal } from "../list/DeleteTeamModal";
import { NoTeamSelected, TeamDetails } from "../list/TeamDetails";
import styles from "../list/Teams.module.css";
import { TeamsPage } from "../list/TeamsPage";
import { TeamsTable } from "../list/TeamsTable";
import { useTeamManagement } from "../list/use-team-management";
import { RestrictTeams } from "../RestrictTeams";
import { ChatAssignmentSection } from "./ChatAssignment";
import { useChatAvailability, useChattingTeamManualRouting } from "./use-chat-assignment";
import { type ChattingTeamRow, useChattingTeamId, useChattingTeams } from "./use-chatting-teams";

const BLOCKED = "Manual chat assignment keeps AI Agents from receiving chats.";

/**
 * Reads the team's assignment itself, so it suspends the calling component until the group's and
 * the license's properties have loaded.
 */
const useTeamAvailability = ({ id, members }: ChattingTeamRow) =>
  useChatAvailability(members, useChattingTeamManualRouting(Number(id)));

function AcceptingChatsCell({ team }: { team: ChattingTeamRow }) {
  // With two of five members accepting, the cell reads 2/5 beside an accept badge; 0/5 turns bold
  // and the badge changes. The default team gets no warning icon even when manual assignment
  // blocks an AI agent in it.
  const { accepting, hasBlockedMembers } = useTeamAvailability(team);
  return (
    <div className={styles.inline}>
      <StatusBadge kind={accepting > 0 ? "accept" : "not-accept"} aria-hidden="true" />
      <Text bold={accepting === 0}>{`${accepting}/${team.members.length}`}</Text>
      {hasBlockedMembers && !team.isDefault && (
        <Tooltip
          kind="invert"
          portal
          triggerClassName={styles.inline}
          triggerRenderer={
            <Icon
              source={Warning}
              size="small"
              color={DesignToken.ContentBasicWarning}
              tabIndex={0}
              aria-label={BLOCKED}
            />
          }
        >
          {BLOCKED}
        </Tooltip>
      )}
    </div>
  );
}

const ACCEPTING_CHATS: TableColumn<ChattingTeamRow> = {
  key: "accepting",
  header: "Accepting chats",
  size: 140,
  // The cell suspends while its team's properties load, so each one is wrapped separately instead
  // of the whole table waiting for the slowest team.
  renderCell: (team) => (
    <ContentBoundary>
      <AcceptingChatsCell team={team} />
    </ContentBoundary>
  ),
};

function ActionsCell({ id, name, isDefault }: ChattingTeamRow) {
  const { openTeamEdit } = useTeamManagement("chatting");
  // Only opens the confirmation. The name travels along with the id, so the modal can show it
  // without looking up the team.
  const onDelete = () =>
    useAdminStore.getState().openModal(ModalType.DeleteChattingTeam, { deleteTeamId: id, deleteTeamName: name });
  const actions = [
    { key: "edit", label: "Edit", icon: Edit, onClick: () => openTeamEdit(id) },
    { key: "delete", label: "Delete", icon: Delete, kind: "warning" as const, onClick: onDelete },
  ];
  // The default team can be edited but not deleted. The cut goes by position, so Edit has to stay
  // the first action.
  return <RowMenu subject={name} actions={isDefault ? actions.slice(0, 1) : actions} />;
}

/**
 * Renders the delete modal once for all rows, beside the table. The modal hands back the id as a
 * string, which the group request needs as a number.
 */
function ChattingTeamsList({ teamId }: { teamId: string | undefined }) {
  const teams = useChattingTeams();
  const deleteGroup = useDeleteGroup();
  const paths = useTeamManagementPaths();
  return (
    <>
      <TeamsTable
        kind="chatting"
        {...{ teams, teamId }}
        statusColumn={ACCEPTING_CHATS}
        renderActions={(team) => <ActionsCell {...team} />}
      />
      <DeleteTeamModal
        type={ModalType.DeleteChattingTeam}
        listPath={paths.chattingTeams}
        consequences="will be removed along with its metrics, tags, and canned responses. Teammates and chats won’t be deleted."
        onDelete={(id) => deleteGroup.mutateAsync({ id: Number(id) })}
      />
    </>
  );
}

function ChattingTeamDetails({ team }: { team: ChattingTeamRow }) {
  // The summary and the assignment section below read the same cached properties, so the count
  // follows once a new assignment is in the cache.
  const { accepting, getStatus } = useTeamAvailability(team);
  return (
    <TeamDetails
      kind="chatting"
      team={team}
      summary={`Accepting chats: ${accepting}/${Object.keys(team.priorities).length}`}
      getAvatarStatus={(member) => toAvatarStatus(getStatus(member))}
    >
      <ChatAssignmentSection groupId={Number(team.id)} members={team.members} />
    </TeamDetails>
  );
}

function ChattingTeamDetailsPanel({ teamId }: { teamId: string | undefined }) {
  // A missing id and one that matches no team, such as that of a deleted team, both lead to the
  // empty panel. The details are a separate component because their hooks need a team and can't be
  // called conditionally.
  const team = useChattingTeams().find(({ id }) => id === teamId);
  return team ? <ChattingTeamDetails team={team} /> : <NoTeamSelected />;
}

export function ChattingTeamsPage() {
  const teamId = useChattingTeamId();
  return (
    <RestrictTeams permission={Permission.ViewChattingTeams}>
      <TeamsPage kind="chatting" teamId={teamId} details={<ChattingTeamDetailsPanel teamId={teamId} />}>
        <ChattingTeamsList teamId={teamId} />
      </TeamsPage>
    </RestrictTeams>
  );
}
