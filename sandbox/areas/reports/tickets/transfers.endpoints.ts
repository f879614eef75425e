/*
 * Answers the report on tickets that change hands. It gathers the assignment changes of all
 * tickets, narrows them to the range and filters, and separates real transfers from tickets merely
 * taken or given up. The transfers are then summed up as a whole, per route between teams, and per
 * team and teammate.
 */
import { groupBy, uniq } from "es-toolkit";
import type { TicketTransfersResult, TransferRoute, TransferStats } from "@/services/reports/ticket-reports.types";
import { wire } from "../../../core/endpoint";
import { forbidden } from "../../../core/service-error";
import type { Workspace } from "../../../core/workspace";
import { isChatAdmin } from "../../../services/quintaro";
import { filterByRange, getRange } from "../report-query";
import { listTickets } from "./ticket-figures";
import { type TicketReportQuery, ticketReport, ticketReportQuery } from "./ticket-reports";
import { type AssigneeKind, getAssigneeId, listAssignments } from "./ticket-times";

/**
 * Carries its ticket's id, because one ticket can have several changes and some figures count
 * tickets rather than changes.
 */
type Assignment = ReturnType<typeof listAssignments>[number] & { ticketId: string };

const getEnds = (assignment: Assignment, kind: AssigneeKind) => ({
  from: getAssigneeId(assignment.old, kind),
  to: getAssigneeId(assignment.new, kind),
});

/** The assignments in the range that have a chosen team, and a chosen teammate, at either end. */
function selectAssignments(workspace: Workspace, query: TicketReportQuery): Assignment[] {
  const { agents, groups } = query.filters;
  const all = listTickets(workspace).flatMap((ticket) =>
    listAssignments(ticket).map((assignment) => ({ ...assignment, ticketId: ticket.ID })),
  );
  // Without a list every change passes, while an empty list lets none through. Team and teammate
  // are checked apart, so the team may match the old end and the teammate the new one.
  const involves = (assignment: Assignment, kind: AssigneeKind, ids?: string[]) =>
    !ids || Object.values(getEnds(assignment, kind)).some((id) => id && ids.includes(id));
  return filterByRange(all, ({ at }) => at, getRange(query)).filter(
    (one) => involves(one, "team", groups?.values) && involves(one, "agent", agents?.values),
  );
}

/** Taking a ticket that nobody has, or giving it up within the team, is no transfer. */
const isTransfer = (assignment: Assignment) =>
  (["team", "agent"] as const).some((kind) => {
    // One kind is enough: a move to another team is a transfer even if no teammate is set at
    // either end.
    const { from, to } = getEnds(assignment, kind);
    return from && to && from !== to;
  });

const countTickets = (assignments: Assignment[]) => uniq(assignments.map(({ ticketId }) => ticketId)).length;

/**
 * Routes are keyed by both team ids, so the two directions between a pair of teams stay separate.
 */
const listRoutes = (transfers: Assignment[]): TransferRoute[] =>
  Object.values(groupBy(transfers, (one) => `${one.old.team.ID} ${one.new.team.ID}`)).flatMap((some) =>
    some[0]
      ? { from: some[0].old.team.ID, to: some[0].new.team.ID, count: some.length, tickets: countTickets(some) }
      : [],
  );

function listStats(transfers: Assignment[], kind: AssigneeKind): TransferStats[] {
  // Drops the changes that leave this kind alone: a handover within a team counts for its
  // teammates but not for the team.
  const moves = transfers.map((one) => ({ ...one, ...getEnds(one, kind) })).filter(({ from, to }) => from !== to);
  // An end without a holder becomes an empty list and vanishes in the flattening, so nobody gets
  // no row.
  return uniq(moves.flatMap(({ from, to }) => [from ?? [], to ?? []].flat())).map((id) => {
    const [received, sent] = [moves.filter(({ to }) => to === id), moves.filter(({ from }) => from === id)];
    // A ticket sent away and received back adds one to each direction but is one ticket.
    return { id, received: received.length, sent_out: sent.length, tickets: countTickets([...received, ...sent]) };
  });
}

/**
 * Null tells "nothing to divide by" apart from a true share of 0.
 */
const divide = (part: number, whole: number) => (whole > 0 ? part / whole : null);

export const endpoints = [
  ticketReport("ticket_transfers", {
    body: ticketReportQuery,
    response: wire<TicketTransfersResult>(),
    handle({ workspace, agent, body }) {
      // Being signed in isn't enough: the caller must also be a chat admin among this workspace's
      // agents.
      const isAdmin = workspace.agents.some((one) => one.account_id === agent.ID && isChatAdmin(one));
      if (!isAdmin) throw forbidden("Only admins may see reports on teammates");
      const assignments = selectAssignments(workspace, body);
      const transfers = assignments.filter(isTransfer);
      // With 10 tickets assigned, 4 of them transferred in 6 moves, the share is 0.4 and the
      // average 1.5, as the average leaves out tickets that never moved.
      const [assigned, transferred] = [countTickets(assignments), countTickets(transfers)];
      return {
        summary: {
          total_transfers: transfers.length,
          tickets_transferred: transferred,
          total_tickets: assigned,
          escalation_share: divide(transferred, assigned),
          avg_transfers_per_ticket: divide(transfers.length, transferred),
        },
        team_transfers: listRoutes(transfers),
        team_stats: listStats(transfers, "team"),
        agent_stats: listStats(transfers, "agent"),
      };
    },
  }),
];
