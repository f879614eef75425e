/*
 * Shows a ticket's own properties and custom fields, and saves changes made to them in place. The
 * rows for status, priority, team and teammate go through hooks that carry out the update, while
 * custom fields are sent directly and report their own failure. One blocked message runs through
 * all editable rows, and custom fields add a reason of their own based on the agent's permission.
 * The remaining rows only display data.
 */
import { memo } from "react";
import { DetailsRow } from "@/customer-details/panel/DetailsRow";
import { DraggableDetailsCard } from "@/customer-details/panel/DraggableDetailsCard";
import { showToast } from "@/design-system/toast/toasts";
import { DateFormat, formatDate } from "@/foundation/format/date.format";
import { getCurrentPath } from "@/foundation/links/strip-basename";
import { track } from "@/services/analytics/analytics.instance";
import { AnalyticsPlacement } from "@/services/analytics/chats/chat-analytics.constants";
import { useFernholtAgents } from "@/services/fernholt/agents/agents.list";
import { ticketFields } from "@/services/fernholt/custom-fields/custom-fields.list";
import { ticketingTeams } from "@/services/fernholt/teams/teams.list";
import { updateTicket } from "@/services/fernholt/tickets/tickets.update";
import { Permission } from "@/services/permissions/permissions";
import { usePermissionState } from "@/services/permissions/use-permission";
import { CopyableRow } from "../../chats/details/ChatInfoRows";
import { TicketFieldRows } from "../fields/TicketFieldRows";
import { getRoleLevelReason, getTeamFields } from "../fields/ticket-field-values";
import { useTicketFieldHeaderAction } from "../fields/use-ticket-field-header-action";
import { PriorityRow, StatusRow, TeammateRow, TeamRow } from "../properties/TicketPropertyRows";
import { useTicketAgentAssignment } from "../properties/use-ticket-agent-assignment";
import { useTicketStatusPriorityChange } from "../properties/use-ticket-status-priority-change";
import { useUpdateTicket } from "../properties/use-update-ticket";
import { TicketLanguageRow, TicketRatingRow } from "./TicketInfoRows";
import { TicketSourceRow } from "./TicketSourceRow";
import type { TicketCardProps } from "./ticket-card.types";

/**
 * Shared by the status, priority and assignment hooks and by the team event below, so that changes
 * made in this card are all reported under the same placement.
 */
const PLACEMENT = AnalyticsPlacement.CUSTOMER_DETAILS_SIDE_PANEL;

function PropertyRows({ ticket, blockedMessage: blockedReason }: TicketCardProps) {
  const { changeStatus, changePriority } = useTicketStatusPriorityChange(ticket, PLACEMENT);
  const { teamAgents, currentAgentId, assignAgent } = useTicketAgentAssignment(ticket, PLACEMENT);
  const { updateTicketTeam } = useUpdateTicket({ ticketID: ticket.ID });
  const teams = ticketingTeams.useAll();
  const { team, agent } = ticket.assignment;
  // The ticket's own agent entry is matched to the full agent list, because the team check below
  // needs `teamIDs`. It is undefined when nobody is assigned or the agent isn't in the list; the
  // teammate row then falls back to the ticket's entry.
  const assignee = useFernholtAgents().find(({ ID }) => ID === agent?.ID);

  // Moving a ticket to another team also unassigns an agent who isn't in it. With an assignee in
  // teams A and B, a move to B sends no `agent` key and keeps them, while a move to C sends
  // `agent: null`. An assigned agent who isn't in the loaded list counts as being outside the team
  // and is unassigned too. With no agent on the ticket, the key is left out.
  function changeTeam(ID: string): void {
    void updateTicketTeam(
      { team: { ID }, ...(agent && !assignee?.teamIDs.includes(ID) && { agent: null }), teamIDs: ticket.teamIDs },
      () =>
        track().ticketAssigned({
          assigned_to_type: "team",
          quick_action_used: false,
          path: getCurrentPath(),
          placement: PLACEMENT,
        }),
    );
  }

  return (
    <>
      <StatusRow value={ticket.status} onSave={changeStatus} blockedReason={blockedReason} />
      <PriorityRow value={ticket.priority} onSave={changePriority} blockedReason={blockedReason} />
      <TeamRow teams={teams} value={team.ID} onSave={changeTeam} blockedReason={blockedReason} />
      <TeammateRow
        {...{ teamAgents, currentAgentId, blockedReason }}
        showInviteTeammatesFooter
        agent={assignee ?? agent}
        value={agent?.ID ?? null}
        onSave={assignAgent}
      />
    </>
  );
}

function TicketFieldsSection({ ticket, blockedMessage }: TicketCardProps) {
  const { hasPermission } = usePermissionState(Permission.EditCustomFields);
  // Sends just the one changed field, keyed by its API key, and turns an emptied value into
  // `null`. A failure is caught here, so the caller gets `false` and not a rejected promise.
  const save = (apiKey: string, value: string) =>
    updateTicket({ ticketID: ticket.ID, data: { customFields: { [apiKey]: value || null } } }).catch(() => {
      showToast({ kind: "error", content: "Couldn't update ticket field." });
      return false;
    });
  // Fields are narrowed to those of the ticket's current team, so changing the team in the rows
  // above can change which ones show. The ticket-wide block takes precedence over a field's own
  // reason, and a permission that isn't exactly `true`, such as one not yet known, counts as
  // missing.
  return (
    <TicketFieldRows
      ticketID={ticket.ID}
      fields={getTeamFields(ticketFields.useAll(), ticket.assignment.team.ID)}
      values={ticket.customFields}
      onFieldChange={save}
      getBlockedReason={(field) => blockedMessage || getRoleLevelReason(field, hasPermission === true)}
    />
  );
}

/** Memoized, because the card around it renders on every navigation. */
const TicketInfo = memo(function TicketInfo(props: TicketCardProps) {
  const { ticket } = props;
  return (
    <>
      <PropertyRows {...props} />
      <CopyableRow label="Ticket ID" text={ticket.shortID} />
      <DetailsRow label="Created">{formatDate(ticket.createdAt, DateFormat.DateMediumTimeShort)}</DetailsRow>
      <TicketSourceRow ticket={ticket} />
      <TicketLanguageRow ticketLanguage={ticket.language} />
      <TicketRatingRow ticketRating={ticket.rating} />
      <TicketFieldsSection {...props} />
    </>
  );
});

export function TicketInfoCard(props: TicketCardProps) {
  // The header action's state lives out here, so opening its modal re-renders the frame but not
  // the memoized rows, as long as the ticket and the message are unchanged. The modal is rendered
  // beside the card, not inside it.
  const { headerAction, modal } = useTicketFieldHeaderAction();
  return (
    <>
      <DraggableDetailsCard label="Ticket info" headerAction={headerAction}>
        <TicketInfo {...props} />
      </DraggableDetailsCard>
      {modal}
    </>
  );
}
