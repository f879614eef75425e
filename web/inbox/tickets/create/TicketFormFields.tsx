/*
 * Shows the properties, custom fields and tags of a ticket that is being created. It holds no
 * values itself: the rows read from the values passed in and report partial changes, which the
 * parent writes into its form. The chosen team ties the rows together, as it decides which
 * teammates, custom fields and suggested tags are offered and whether agents can assign the ticket
 * to themselves.
 */
import type { ReactNode } from "react";
import { Button } from "@/design-system/button/Button";
import { FieldError } from "@/design-system/field/FieldError";
import { Text } from "@/design-system/text/Text";
import { UserAssign } from "@/icons/lib/UserAssign";
import { UserUnassign } from "@/icons/lib/UserUnassign";
import { isAssignableAgent } from "@/people/pickers/agent-options";
import type { FernholtAgent, TicketTag } from "@/services/fernholt/help-desk.types";
import { Permission } from "@/services/permissions/permissions";
import { usePermissionState } from "@/services/permissions/use-permission";
import { TicketFieldRows } from "../fields/TicketFieldRows";
import { getRoleLevelReason, getTeamFields } from "../fields/ticket-field-values";
import { PriorityRow, StatusRow, TeammateRow, TeamRow } from "../properties/TicketPropertyRows";
import { TicketTagsWithPicker } from "../tags/TicketTagsWithPicker";
import { isTagOfTeam } from "../tags/ticket-tag-options";
import type { TicketFormValues } from "./ticket-form-values";
import type { TicketFormData } from "./use-ticket-form-data";

interface AssignToMeButtonProps extends Pick<TicketFormValues, "teamID" | "agentID"> {
  me: FernholtAgent;
  /**
   * Null stands for no assignee.
   */
  onChange: (agentID: string | null) => void;
}

function AssignToMeButton({ me, teamID, agentID, onChange }: AssignToMeButtonProps) {
  const isInTeam = me.teamIDs.includes(teamID);
  const isAssigned = agentID === me.ID;
  const action = isAssigned ? "Unassign me" : "Assign to me";
  const label = isInTeam ? action : "You aren't added to the selected team";
  return (
    <Button
      kind="plain"
      size="xs"
      icon={isAssigned ? UserUnassign : UserAssign}
      aria-label={label}
      tooltipContent={label}
      tooltipProps={{ hoverOnDelay: 500 }}
      disabled={!isInTeam}
      onClick={() => onChange(isAssigned ? null : me.ID)}
    />
  );
}

interface TicketFormFieldsProps {
  data: TicketFormData;
  values: TicketFormValues;
  /**
   * Receives just the keys that change. customFields is the exception within its key: the whole
   * map is sent, with the earlier entries copied, because a lone entry would stand for the full
   * set.
   */
  onChange: (changes: Partial<TicketFormValues>) => void;
  teamError?: string;
  withAssignToMe?: boolean;
  /**
   * May include tags of other teams; those are filtered out before they are shown.
   */
  suggestedTags?: readonly TicketTag[];
  /** Rows before the others. */
  children?: ReactNode;
}

/** The inline fields and the tags of a form that creates a ticket. */
export function TicketFormFields({
  data: { me, teams, agents, tags, fields },
  values: { status, priority, teamID, agentID, tagIDs, customFields },
  onChange,
  teamError,
  withAssignToMe,
  suggestedTags = [],
  children,
}: TicketFormFieldsProps) {
  // Compared with true further down, so any other state, such as one not yet known, blocks the
  // fields that need this permission.
  const { hasPermission } = usePermissionState(Permission.EditCustomFields);
  // Searched among all agents, not just the assignable ones that the teammate row offers.
  // Undefined if nobody is assigned or the ID isn't in the list.
  const agent = agents.find(({ ID }) => ID === agentID);
  const assign = (id: string | null) => onChange({ agentID: id });
  // Drops an assignee who isn't in the new team, in the same change, so the form doesn't hold a
  // mismatched pair in between. For an agent in ["sales"], choosing "support" gives { teamID:
  // "support", agentID: null }, while choosing "sales" leaves agentID out. The comparison with
  // false matters: without a known agent the expression is undefined, and nothing is cleared.
  const changeTeam = (id: string) =>
    onChange({ teamID: id, ...(agent?.teamIDs.includes(id) === false && { agentID: null }) });
  return (
    <Text as="div" size="sm">
      {children}
      <StatusRow value={status} onSave={(value) => onChange({ status: value })} />
      <PriorityRow value={priority} onSave={(value) => onChange({ priority: value })} />
      <TeamRow teams={teams} value={teamID} onSave={changeTeam} />
      {teamError && <FieldError>{teamError}</FieldError>}
      <TeammateRow
        showInviteTeammatesFooter
        agent={agent}
        teamAgents={agents.filter((other) => isAssignableAgent(other) && other.teamIDs.includes(teamID))}
        currentAgentId={me.ID}
        value={agentID}
        onSave={assign}
        actions={withAssignToMe && <AssignToMeButton {...{ me, teamID, agentID }} onChange={assign} />}
      />
      <TicketFieldRows
        fields={getTeamFields(fields, teamID)}
        values={customFields}
        onFieldChange={(apiKey, value) => onChange({ customFields: { ...customFields, [apiKey]: value } })}
        // The service refuses the whole ticket for a field that the agent may not fill in.
        getBlockedReason={(field) => getRoleLevelReason(field, hasPermission === true)}
      />
      <TicketTagsWithPicker
        {...{ tags, teams }}
        selectedTeamId={teamID}
        selectedTagIds={tagIDs}
        suggestedTags={suggestedTags.filter((tag) => isTagOfTeam(tag, teamID))}
        onChange={(ids) => onChange({ tagIDs: ids })}
      />
    </Text>
  );
}
