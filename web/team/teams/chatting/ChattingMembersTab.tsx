/*
 * Shows the members of a chatting team with their routing status and chat priority, and lets the
 * viewer add, remove and reprioritize them. The tab doesn't save anything: the team is a map from
 * member id to priority, and each edit passes a whole new map to onChange. The parent derives the
 * members from that map and hands both back. The search text lives in the admin store, while only
 * the open state of the add dialog is kept here.
 */
import { omit } from "es-toolkit";
import { useState } from "react";
import { Link } from "@/design-system/link/Link";
import { KeyPicker } from "@/design-system/picker/KeyPicker";
import { TableHeaderWithTooltip } from "@/design-system/table/TableHeaderWithTooltip";
import type { TableColumn } from "@/design-system/table/table.types";
import { getRoleBadgeKind, getRoleLabel } from "@/people/role-labels";
import { useTeamManagementPaths } from "@/routing/team/use-team-management-paths";
import { useLinkProps } from "@/routing/use-link-props";
import type { RoutingStatus } from "@/services/agent-chat/routing-status/routing-status.types";
import { ROUTING_STATUS_DISPLAY, toAvatarStatus } from "@/services/agent-chat/routing-status/routing-status-display";
import { GroupAgentPriority } from "@/services/configuration/configuration.types";
import { useAdminStore } from "@/stores/admin";
import { RoutingStatusLabel } from "../../roles/RoutingStatusLabel";
import { AddToTeamModal } from "../edit/AddToTeamModal";
import { LAST_MEMBER, type MemberRow, MemberTable } from "../edit/MemberTable";
import { useChatAvailability } from "./use-chat-assignment";
import { type ChattingTeamMember, isAiAgent, type Priorities, useAddToTeamOptions } from "./use-chatting-members";

type Row = MemberRow & ChattingTeamMember & { status: RoutingStatus };

const { First, Normal, Last, Supervisor } = GroupAgentPriority;

/**
 * The order matters twice: getPriorityOptions cuts the list by position, and the priority column
 * sorts by index.
 */
const PRIORITY_OPTIONS = [
  { key: First, name: "First", secondaryText: "Gets chats before everyone else" },
  { key: Normal, name: "Normal", secondaryText: "Gets chats as they come in" },
  { key: Last, name: "Last", secondaryText: "Gets chats when others are busy" },
  { key: Supervisor, name: "Supervisor", secondaryText: "Sees chats, but gets none" },
];
const AI_AGENT_FIRST = { key: First, name: "First to answer", secondaryText: "Answers before your teammates" };

/**
 * An AI agent can choose First to answer, Last or Supervisor, other bots all four priorities, and
 * teammates everything but First. The AI agent check has to come first, or one that is also marked
 * as a bot would get the general list.
 */
function getPriorityOptions(member: ChattingTeamMember) {
  if (isAiAgent(member)) return [AI_AGENT_FIRST, ...PRIORITY_OPTIONS.slice(2)];
  return member.isBot ? PRIORITY_OPTIONS : PRIORITY_OPTIONS.slice(1);
}

/**
 * A component of its own because it needs hooks for the link, which the column constant below
 * can't call.
 */
function StatusHint() {
  const link = useLinkProps()(useTeamManagementPaths().teammates);
  return (
    <>
      You can change each teammate's status on the <Link {...link}>teammates list</Link>. This change applies across all
      teams.
    </>
  );
}

const STATUS_COLUMN: TableColumn<Row> = {
  key: "statusCell",
  header: (
    <TableHeaderWithTooltip tooltip={<StatusHint />} tooltipProps={{ placement: "bottom-end" }}>
      Status
    </TableHeaderWithTooltip>
  ),
  size: 170,
  sortable: true,
  sortDescFirst: false,
  // Sorts by the rank of the status rather than by its label, so the order doesn't depend on the
  // wording.
  sortValue: ({ status }) => ROUTING_STATUS_DISPLAY[status].sortRank,
  renderCell: ({ status }) => <RoutingStatusLabel status={status} />,
};

interface ChattingMembersTabProps {
  members: ChattingTeamMember[];
  priorities: Priorities;
  onChange: (priorities: Priorities) => void;
  isManualRouting: boolean;
  /** Nobody can join or leave the team. */
  isReadOnly: boolean;
}

export function ChattingMembersTab({
  members,
  priorities,
  onChange,
  isManualRouting,
  isReadOnly,
}: ChattingMembersTabProps) {
  const query = useAdminStore((store) => store.debouncedChattingTeamSearchQuery);
  const [isAdding, setIsAdding] = useState(false);
  const { options, createNewAgentPriorities } = useAddToTeamOptions(priorities);
  const { getStatus } = useChatAvailability(members, isManualRouting);
  // A team must keep at least one member, so the last one is locked. In the default team the other
  // reason takes precedence.
  const lastMemberReason = members.length <= 1 ? LAST_MEMBER : undefined;
  const rows = members.map((member): Row => {
    const { accountRole, botLabel = "" } = member;
    const status = getStatus(member);
    return {
      ...member,
      status,
      avatarStatus: toAvatarStatus(status),
      role: accountRole
        ? { label: getRoleLabel(accountRole), kind: getRoleBadgeKind(accountRole) }
        : { label: botLabel, kind: "default" },
      lockedReason: isReadOnly ? "Members can't be removed from the default team." : lastMemberReason,
    };
  });
  // Built during render, unlike the status column, because its cells and sort values read the
  // current priorities.
  const priorityColumn: TableColumn<Row> = {
    key: "priorityCell",
    header: "Chat priority",
    size: 160,
    sortable: true,
    sortDescFirst: false,
    // First gives 0 and Supervisor 3. An AI agent's First shares the key and so sorts as 0 too,
    // while a member without a priority would give -1 and come before them all.
    sortValue: ({ id }) => PRIORITY_OPTIONS.findIndex(({ key }) => key === priorities[id]),
    renderCell: (member) => (
      <KeyPicker
        ariaLabel={`Chat priority of ${member.name}`}
        size="compact"
        searchMode="never"
        floatingStrategy="fixed"
        placement="bottom-end"
        options={getPriorityOptions(member)}
        selectedKey={priorities[member.id]}
        onChange={(key) => onChange({ ...priorities, [member.id]: key as GroupAgentPriority })}
      />
    ),
  };

  // Without an onAdd handler the table is told that nobody can be added, as in the default team.
  // Removing a member drops its id from the map and leaves the other priorities as they are.
  return (
    <>
      <MemberTable
        members={rows}
        columns={[STATUS_COLUMN, priorityColumn]}
        query={query}
        onSearch={useAdminStore.getState().setDebouncedChattingTeamSearch}
        onAdd={isReadOnly ? undefined : () => setIsAdding(true)}
        onRemove={(id) => onChange(omit(priorities, [id]))}
      />
      {isAdding && (
        <AddToTeamModal
          kind="chatting"
          options={options}
          teamSize={Object.keys(priorities).length}
          onAdd={(ids) => onChange(createNewAgentPriorities(ids))}
          onClose={() => setIsAdding(false)}
        />
      )}
    </>
  );
}
