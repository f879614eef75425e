/*
 * Shows a ticket's status, priority and teammate, and swaps the value for a picker when the cell
 * is edited. Each exported cell passes its resting view and its editor to PropertyCell, which
 * decides whether editing is possible at all. The editor mounts when editing starts, saves through
 * its own hook, and ends the edit when its picker closes. While it is mounted, the table is told
 * which ticket is being edited.
 */
import { type ComponentType, type ReactNode, useDeferredValue, useEffect, useRef } from "react";
import { TicketPriorityLabel } from "@/conversation/ticket-labels/TicketPriorityLabel";
import { TicketStatusPill } from "@/conversation/ticket-labels/TicketStatusPill";
import { InlineEdit } from "@/design-system/inline-edit/InlineEdit";
import type { KeyPickerFieldProps } from "@/design-system/picker/KeyPicker";
import { AgentPicker } from "@/people/pickers/AgentPicker";
import { AssignedTeammateLabel } from "@/people/pickers/AssignedTeammateLabel";
import { fernholtAgentQuery } from "@/services/fernholt/agents/agents.get";
import type { Ticket } from "@/services/fernholt/tickets/tickets.types";
import { TicketPriorityPicker } from "../../properties/TicketPriorityPicker";
import { TicketStatusPicker } from "../../properties/TicketStatusPicker";
import { useTicketAgentAssignment } from "../../properties/use-ticket-agent-assignment";
import { useTicketStatusPriorityChange } from "../../properties/use-ticket-status-priority-change";
import styles from "./Cells.module.css";
import { TicketPresenceIndicator } from "./TicketPresenceIndicator";

const PLACEMENT = "ticket_list_context_menu";

interface PropertyCellProps {
  ticket: Ticket;
  canEdit: boolean;
  /**
   * Pass a stable function. EditMode's effect depends on it, so a new one on each render would
   * report false and then true again in the middle of an edit.
   */
  onEditModeChange: (ticketID: string, isEditing: boolean) => void;
}

/** An editor saves its choice itself, so that rows at rest hold no mutations. Its picker closes after a choice. */
interface EditorProps {
  ticket: Ticket;
  picker: KeyPickerFieldProps;
}

function StatusEditor({ ticket, picker }: EditorProps) {
  const { changeStatus } = useTicketStatusPriorityChange(ticket, PLACEMENT);
  return <TicketStatusPicker {...picker} ariaLabel="Status" value={ticket.status} onChange={changeStatus} />;
}

function PriorityEditor({ ticket, picker }: EditorProps) {
  const { changePriority } = useTicketStatusPriorityChange(ticket, PLACEMENT);
  return <TicketPriorityPicker {...picker} ariaLabel="Priority" value={ticket.priority} onChange={changePriority} />;
}

/**
 * Picking the current teammate again closes the picker without a request. With no assignee the ID
 * is null, so picking an agent differs from it and is sent on.
 */
function AssignmentEditor({ ticket, picker }: EditorProps) {
  const { teamAgents, currentAgentId, assignAgent } = useTicketAgentAssignment(ticket, PLACEMENT);
  const assigneeId = ticket.assignment.agent?.ID ?? null;
  return (
    <AgentPicker
      {...picker}
      ariaLabel="Teammate"
      agents={teamAgents}
      currentAgentId={currentAgentId}
      selectedAgentId={assigneeId}
      onChange={(agentId) => agentId !== assigneeId && assignAgent(agentId)}
    />
  );
}

/** Reports edit mode for as long as it is mounted, since an editor also ends when its row scrolls out of view. */
function EditMode({ ticket: { ID }, onEditModeChange }: Omit<PropertyCellProps, "canEdit">) {
  // If the ticket ID changes while mounted, the cleanup reports the old ticket as finished before
  // the new one is reported as being edited.
  useEffect(() => {
    onEditModeChange(ID, true);
    return () => onEditModeChange(ID, false);
  }, [ID, onEditModeChange]);
  return null;
}

/**
 * InlineEdit serves here as a switch between view and picker. Its value is null because the editor
 * has already sent the choice by itself, and triggerSave merely ends the edit when the picker
 * closes.
 */
function PropertyCell({
  Editor,
  canEdit,
  children,
  ...cell
}: PropertyCellProps & { Editor: ComponentType<EditorProps>; children: ReactNode }) {
  // Shared by the picker and InlineEdit's ignoredRefs. Without it, a click in the picker's list
  // could count as a click outside and end the edit before a choice is made.
  const floatingRef = useRef<HTMLDivElement>(null);
  // A row that scrolls in shows its values first, and becomes editable when there is time.
  const isReady = useDeferredValue(true, false);
  // Losing canEdit during an edit, for example when the row gets selected, unmounts the editor,
  // and EditMode's cleanup then reports the end.
  if (!canEdit || !isReady) return children;
  return (
    <InlineEdit
      value={null}
      variant="select"
      showActionButtons={false}
      autoSubmitOnOutsideClick
      ignoredRefs={[floatingRef]}
      renderView={() => children}
      renderEdit={({ triggerSave }) => (
        // biome-ignore lint/a11y/noStaticElementInteractions lint/a11y/useKeyWithClickEvents: only keeps clicks from opening the ticket.
        <div className={styles.editor} onClick={(event) => event.stopPropagation()}>
          <EditMode {...cell} />
          <Editor
            ticket={cell.ticket}
            picker={{ size: "xcompact", defaultOpen: true, listFullWidth: false, floatingRef, onClose: triggerSave }}
          />
        </div>
      )}
    />
  );
}

export function TicketStatusCell(props: PropertyCellProps) {
  return (
    <PropertyCell {...props} Editor={StatusEditor}>
      <TicketStatusPill status={props.ticket.status} size="sm" />
    </PropertyCell>
  );
}

export function TicketPriorityCell(props: PropertyCellProps) {
  return (
    <PropertyCell {...props} Editor={PriorityEditor}>
      <TicketPriorityLabel priority={props.ticket.priority} withLabel />
    </PropertyCell>
  );
}

export function TicketAssignmentCell(props: PropertyCellProps) {
  const assignee = props.ticket.assignment.agent;
  // The agents list fills the cache; until then, or if it fails, the ticket's own copy of the name shows.
  const agent = fernholtAgentQuery.useQuery(assignee?.ID ?? "", { enabled: false }).data;
  // The presence indicator stands beside PropertyCell, not inside it, so it stays visible while
  // the teammate picker is open and also in rows that can't be edited.
  return (
    <div className={styles.line}>
      <PropertyCell {...props} Editor={AssignmentEditor}>
        <AssignedTeammateLabel agent={agent ?? assignee} showUnassignedIcon textSize="md" />
      </PropertyCell>
      <TicketPresenceIndicator ticketID={props.ticket.ID} />
    </div>
  );
}
