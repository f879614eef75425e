/*
 * Shows the members of one ticketing team as an editable table, with a dialog to add more. It
 * keeps no copy of the membership: `assignments` comes in as a prop, and adding, removing or
 * switching auto-assignment builds a new object and hands it to `onChange`, so the owner must pass
 * the result back before the table changes. That object splits the agents into members, who become
 * the rows, and candidates, who become the dialog's options.
 */
import { omit, partition } from "es-toolkit";
import { useState } from "react";
import { KeyPicker } from "@/design-system/picker/KeyPicker";
import type { TableColumn } from "@/design-system/table/table.types";
import { Text } from "@/design-system/text/Text";
import { hasAssignableRole } from "@/people/pickers/agent-options";
import { pinCurrentUserAndSort } from "@/people/pickers/pin-current-user-and-sort";
import { getFernholtRoleBadgeKind, getFernholtRoleLabel } from "@/people/role-labels";
import { useCurrentAgentEmail } from "@/services/accounts/use-current-agent";
import { useSuspenseFernholtAgents } from "@/services/fernholt/agents/agents.list";
import type { FernholtAgent } from "@/services/fernholt/help-desk.types";
import { AddToTeamModal } from "../edit/AddToTeamModal";
import { LAST_MEMBER, type MemberRow, MemberTable } from "../edit/MemberTable";
import styles from "../edit/TeamEdit.module.css";
import { toMemberOption } from "../team-member";
import { type Assignments, findAutoAssignObstacle, toTeamMember } from "./use-ticketing-teams";

/**
 * `isAssignable` decides whether the auto-assign picker shows, `obstacle` whether a note does.
 * Both can show at once, for an agent with a suitable role whose own auto-assignment is off.
 */
type Row = MemberRow & { isAssignable: boolean; obstacle: string | undefined };

const ASSIGNMENT_OPTIONS = [
  { key: "accepting", name: "Accepting tickets" },
  { key: "not-accepting", name: "Not accepting tickets" },
];

interface TicketingMembersTabProps {
  teamId: string;
  assignments: Assignments;
  onChange: (assignments: Assignments) => void;
}

export function TicketingMembersTab({ teamId, assignments, onChange }: TicketingMembersTabProps) {
  const currentEmail = useCurrentAgentEmail();
  // Membership is the presence of the key, not its value: with `{ a: true, b: false }` both a and
  // b are members.
  const [members, candidates] = partition(useSuspenseFernholtAgents(), ({ ID }) => ID in assignments);
  const [query, setQuery] = useState("");
  const [isAdding, setIsAdding] = useState(false);

  // The team check reads the agent's stored `teamIDs`, not the edits made here. Somebody just
  // added, whose one stored team is another, can therefore be removed again.
  function getLockedReason({ teamIDs }: FernholtAgent): string | undefined {
    if (members.length <= 1) return LAST_MEMBER;
    return teamIDs.length === 1 && teamIDs[0] === teamId
      ? "Teammates need at least one team. Add them to another team first."
      : undefined;
  }

  function add(ids: string[]): void {
    // Agents with an assignable role start as accepting, others as false. Ids outside the
    // candidates are dropped, so an existing member's setting can't be overwritten.
    const added = candidates.filter(({ ID }) => ids.includes(ID)).map((agent) => [agent.ID, hasAssignableRole(agent)]);
    onChange({ ...assignments, ...Object.fromEntries(added) });
  }

  const rows = members.map((agent): Row => {
    const [role] = agent.roles;
    return {
      ...toTeamMember(agent),
      role: role && { label: getFernholtRoleLabel(role), kind: getFernholtRoleBadgeKind(role) },
      isAssignable: hasAssignableRole(agent),
      obstacle: findAutoAssignObstacle(agent),
      lockedReason: getLockedReason(agent),
    };
  });
  const assignmentColumn: TableColumn<Row> = {
    key: "assignmentCell",
    header: "Auto-assign",
    size: 240,
    sortable: true,
    sortDescFirst: false,
    // Ascending order gives accepting (0), not accepting (1), then agents without an assignable
    // role (2), whose stored flag is ignored.
    sortValue: ({ id, isAssignable }) => (isAssignable ? Number(!assignments[id]) : 2),
    renderCell: ({ id, name, isAssignable, obstacle }) => (
      <>
        {isAssignable && (
          <KeyPicker
            ariaLabel={`Auto-assignment of ${name}`}
            size="compact"
            searchMode="never"
            floatingStrategy="fixed"
            listFullWidth
            options={ASSIGNMENT_OPTIONS}
            selectedKey={assignments[id] ? "accepting" : "not-accepting"}
            onChange={(key) => onChange({ ...assignments, [id]: key === "accepting" })}
          />
        )}
        {obstacle && (
          <Text as="div" size="sm" className={styles.note}>
            {obstacle}
          </Text>
        )}
      </>
    ),
  };

  // Removal omits the key instead of setting it to false, because a false entry still counts as a
  // member.
  return (
    <>
      <MemberTable
        members={rows}
        columns={[assignmentColumn]}
        query={query}
        onSearch={setQuery}
        onAdd={() => setIsAdding(true)}
        onRemove={(id) => onChange(omit(assignments, [id]))}
      />
      {isAdding && (
        <AddToTeamModal
          kind="ticketing"
          options={pinCurrentUserAndSort(candidates.map(toTeamMember).map(toMemberOption), currentEmail)}
          teamSize={members.length}
          onAdd={add}
          onClose={() => setIsAdding(false)}
        />
      )}
    </>
  );
}
