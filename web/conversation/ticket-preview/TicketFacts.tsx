import { AssignedTeamLabel } from "@/people/pickers/AssignedTeamLabel";
import { AssignedTeammateLabel } from "@/people/pickers/AssignedTeammateLabel";
import { fernholtAgentQuery } from "@/services/fernholt/agents/agents.get";
import { ticketingTeams } from "@/services/fernholt/teams/teams.list";
import type { Ticket } from "@/services/fernholt/tickets/tickets.types";
import { TicketPriorityLabel } from "../ticket-labels/TicketPriorityLabel";
import { TicketStatusPill } from "../ticket-labels/TicketStatusPill";

/** A ticket's priority and status, for a card's header. */
export function TicketBadges({ ticket }: { ticket: Ticket }) {
  return (
    <>
      <TicketPriorityLabel priority={ticket.priority} size="small" withTooltip />
      <TicketStatusPill status={ticket.status} size="sm" />
    </>
  );
}

/** Who has a ticket, for a card's footer. The team is named only where there is more than one. */
export function TicketAssignment({ ticket: { assignment } }: { ticket: Ticket }) {
  const { data: agent } = fernholtAgentQuery.useQuery(assignment.agent?.ID ?? "", {
    enabled: assignment.agent !== null,
  });
  const teams = ticketingTeams.useAll();
  const team = teams.length > 1 && teams.find(({ ID }) => ID === assignment.team.ID);
  return (
    <>
      <AssignedTeammateLabel
        agent={assignment.agent && (agent ?? { name: "", ...assignment.agent })}
        showUnassignedIcon
      />
      {team && <AssignedTeamLabel teamName={team.name} />}
    </>
  );
}
