/*
 * Lets someone assign a teammate or nobody. The picker beneath works with string keys, so
 * "Unassigned" has a key of its own, which is turned back into null before `onChange` is called.
 */
import { useMemo } from "react";
import { Icon } from "@/design-system/icon/Icon";
import { KeyPicker, type KeyPickerFieldProps } from "@/design-system/picker/KeyPicker";
import { INVITE_TEAMMATES, inviteTeammates } from "@/routing/team/invite-teammates";
import { useCanInviteTeammates } from "@/services/permissions/use-can-invite-teammates";
import { InvitationSource } from "@/stores/admin";
import { buildAgentOptions, type PickableAgent, toAgentId, UNASSIGNED_KEY } from "./agent-options";

interface AgentPickerProps extends KeyPickerFieldProps {
  agents: readonly PickableAgent[];
  /**
   * Null, undefined and an id that isn't among `agents` all show as "Unassigned".
   */
  selectedAgentId: string | null | undefined;
  currentAgentId: string | undefined;
  /** Called with null for "Unassigned". */
  onChange: (agentId: string | null) => void;
  /** Ends the list with "Invite teammates" for an agent who may invite. */
  showInviteTeammatesFooter?: boolean;
}

/**
 * Kept outside the component, so its identity is the same on every render. Its source and
 * placement are fixed to ticket assignment, wherever the picker is used.
 */
const INVITE_FOOTER = {
  leftNode: <Icon source={INVITE_TEAMMATES.icon} size="small" />,
  children: INVITE_TEAMMATES.name,
  onClick: () => inviteTeammates({ source: InvitationSource.TicketAssignment, placement: "ticket_assignment" }),
};

export function AgentPicker({
  agents,
  selectedAgentId,
  currentAgentId,
  onChange,
  showInviteTeammatesFooter = false,
  ...props
}: AgentPickerProps) {
  const canInvite = useCanInviteTeammates();
  // Sorting and counting names is repeated only for a new `agents` array or another current agent,
  // so callers should pass a stable array.
  const options = useMemo(
    () => buildAgentOptions(agents, currentAgentId, { includeUnassigned: true }),
    [agents, currentAgentId],
  );
  return (
    <KeyPicker
      placeholder="Search teammate"
      searchMode="always"
      footerItem={showInviteTeammatesFooter && canInvite ? INVITE_FOOTER : undefined}
      {...props}
      options={options}
      selectedKey={agents.some(({ ID }) => ID === selectedAgentId) ? selectedAgentId : UNASSIGNED_KEY}
      onChange={(key) => onChange(toAgentId(key))}
    />
  );
}
