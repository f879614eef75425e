/*
 * Builds the status, priority, team and teammate rows of a ticket's details. Each row supplies a
 * label, a read-only display of its value and a function that renders its picker; a shared row
 * then decides between inline editing and a blocked value. A choice travels from the picker
 * through the inline select to the row's onSave. Nothing is stored here, so the displayed value
 * changes only when the caller passes a new one.
 */
import type { ReactElement, ReactNode } from "react";
import { TicketPriorityLabel } from "@/conversation/ticket-labels/TicketPriorityLabel";
import { TicketStatusPill } from "@/conversation/ticket-labels/TicketStatusPill";
import { DetailsRow } from "@/customer-details/panel/DetailsRow";
import { type InlinePicker, InlineSelect } from "@/design-system/inline-edit/InlineSelect";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { AgentPicker } from "@/people/pickers/AgentPicker";
import { AssignedTeamLabel } from "@/people/pickers/AssignedTeamLabel";
import { AssignedTeammateLabel } from "@/people/pickers/AssignedTeammateLabel";
import type { PickableAgent } from "@/people/pickers/agent-options";
import { TicketsTeamInputPicker } from "@/people/pickers/TicketsTeamInputPicker";
import type { TicketPriority, TicketStatus } from "@/services/fernholt/fernholt-api.types";
import type { TicketingTeam } from "@/services/fernholt/help-desk.types";
import { TicketPriorityPicker } from "./TicketPriorityPicker";
import { TicketStatusPicker } from "./TicketStatusPicker";

/** A value that can't be edited, with the reason on hover and keyboard focus. */
export function BlockedValue({ reason, children }: { reason: string; children: ReactNode }) {
  return (
    <Tooltip kind="invert" placement="left" portal focusableTrigger triggerRenderer={children}>
      {reason}
    </Tooltip>
  );
}

interface RowProps<Value> {
  value: Value;
  onSave: (value: Value) => void;
  /** Makes the row read-only, and explains why. */
  blockedReason?: string;
}

interface SelectRowProps<Value> extends RowProps<Value> {
  label: string;
  /**
   * Called with the picker's field props and the value and change handler that the inline select
   * manages.
   */
  renderPicker: (picker: InlinePicker<Value>) => ReactNode;
  actions?: ReactNode;
  /**
   * The value as displayed when no picker is open, and also what a blocked row shows.
   */
  children: ReactElement;
}

/**
 * A blocked reason replaces the inline select altogether, so neither the picker nor the row's
 * actions are rendered, and onSave can't be reached from here.
 */
function SelectRow<Value>({ label, blockedReason, ...select }: SelectRowProps<Value>) {
  return (
    <DetailsRow label={label}>
      {blockedReason ? (
        <BlockedValue reason={blockedReason}>{select.children}</BlockedValue>
      ) : (
        <InlineSelect {...select} />
      )}
    </DetailsRow>
  );
}

/**
 * The spread order matters: value and onChange come after the field props and win over any of the
 * same name. The priority row does likewise.
 */
export function StatusRow(row: RowProps<TicketStatus>) {
  return (
    <SelectRow
      {...row}
      label="Status"
      renderPicker={({ pickerProps, ...choice }) => <TicketStatusPicker {...pickerProps} {...choice} />}
    >
      <TicketStatusPill status={row.value} size="sm" />
    </SelectRow>
  );
}

export function PriorityRow(row: RowProps<TicketPriority>) {
  return (
    <SelectRow
      {...row}
      label="Priority"
      renderPicker={({ pickerProps, ...choice }) => <TicketPriorityPicker {...pickerProps} {...choice} />}
    >
      <TicketPriorityLabel priority={row.value} withLabel size="small" />
    </SelectRow>
  );
}

/** A business with a single team has no such row. */
export function TeamRow({ teams, ...row }: RowProps<string> & { teams: readonly TicketingTeam[] }) {
  // The label falls back to "No team" when the ticket's team isn't among the given ones, for
  // example team C when only A and B are passed.
  if (teams.length <= 1) return null;
  return (
    <SelectRow
      {...row}
      label="Team"
      renderPicker={({ pickerProps, value, onChange }) => (
        <TicketsTeamInputPicker {...pickerProps} teams={teams} selectedTeamId={value} onChange={onChange} />
      )}
    >
      <AssignedTeamLabel teamName={teams.find(({ ID }) => ID === row.value)?.name ?? "No team"} />
    </SelectRow>
  );
}

interface TeammateRowProps extends RowProps<string | null> {
  /** The assigned agent, who may have left the team. */
  agent: PickableAgent | null | undefined;
  /**
   * The agents on offer. The assigned agent is passed separately, so the label can still name
   * someone who isn't in this list.
   */
  teamAgents: readonly PickableAgent[];
  currentAgentId: string | undefined;
  actions?: ReactNode;
  showInviteTeammatesFooter?: boolean;
}

/**
 * Actions aren't picked out here; they stay in the rest props and reach the shared row that way.
 */
export function TeammateRow({
  agent,
  teamAgents,
  currentAgentId,
  showInviteTeammatesFooter,
  ...row
}: TeammateRowProps) {
  return (
    <SelectRow
      {...row}
      label="Teammate"
      renderPicker={({ pickerProps, value, onChange }) => (
        <AgentPicker
          {...pickerProps}
          {...{ currentAgentId, onChange }}
          agents={teamAgents}
          selectedAgentId={value}
          showInviteTeammatesFooter={showInviteTeammatesFooter}
        />
      )}
    >
      <AssignedTeammateLabel agent={agent} showUnassignedIcon />
    </SelectRow>
  );
}
