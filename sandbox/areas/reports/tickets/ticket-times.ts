import { median } from "es-toolkit";
import type { TicketAssignment } from "@/services/fernholt/tickets/tickets.types";
import type {
  HandlingTimes,
  StatusTimes,
  TicketResolutionTimes,
  TicketResponseTimes,
} from "@/services/reports/ticket-reports.types";
import type { StoredTicket } from "../../help-desk/help-desk.types";
import { average, secondsBetween } from "../arithmetic";
import { type DatedTicket, getFirstReplyTime } from "./ticket-figures";

export type AssigneeKind = "team" | "agent";

export const getAssigneeId = (assignment: TicketAssignment, kind: AssigneeKind): string | undefined =>
  assignment[kind]?.ID;

export const listAssignments = ({ events }: StoredTicket) =>
  events.flatMap((event) => (event.type === "assignment" ? { at: event.date, ...event.assignment } : []));

/** Who had the ticket from when on, from its creation until `end`. */
function listHolders(ticket: StoredTicket, kind: AssigneeKind, end: string) {
  const changes = listAssignments(ticket);
  const first = { at: ticket.createdAt, id: getAssigneeId(changes[0]?.old ?? ticket.assignment, kind) };
  const later = changes
    .filter((change) => change.at <= end && getAssigneeId(change.old, kind) !== getAssigneeId(change.new, kind))
    .map((change) => ({ at: change.at, id: getAssigneeId(change.new, kind) }));
  return [first, ...later];
}

/** A ticket that nobody had at its first reply counts as assigned by that reply. */
export function measureResponseTimes(tickets: DatedTicket[]): TicketResponseTimes {
  const times = tickets.flatMap(({ ticket }) => {
    const repliedAt = getFirstReplyTime(ticket);
    if (!repliedAt) return [];
    const assignedAt = listHolders(ticket, "agent", repliedAt).find(({ id }) => id)?.at ?? repliedAt;
    return { assign: secondsBetween(ticket.createdAt, assignedAt), respond: secondsBetween(assignedAt, repliedAt) };
  });
  const toAssignment = average(times.map(({ assign }) => assign));
  return {
    averageSecondsToAssignment: toAssignment,
    // Taken as the remainder, so that the two rounded parts add up to the average that the overview shows.
    averageSecondsToResponse: average(times.map(({ assign, respond }) => assign + respond)) - toAssignment,
    count: times.length,
  };
}

/** The time from assignment starts when the team or teammate that solved the ticket got it. */
export function measureResolutionTimes(solved: DatedTicket[], kind: AssigneeKind): TicketResolutionTimes {
  const fromAssignment = solved.flatMap(({ ticket, at }) => {
    const holder = listHolders(ticket, kind, at).at(-1);
    return holder?.id ? secondsBetween(holder.at, at) : [];
  });
  return {
    averageSecondsFromCreation: average(solved.map(({ ticket, at }) => secondsBetween(ticket.createdAt, at))),
    averageSecondsFromAssignment: average(fromAssignment),
    count: solved.length,
    countFromCreation: solved.length,
    countFromAssignment: fromAssignment.length,
  };
}

/** The seconds that the ticket spent in a status before it was solved. */
function sumStatusTime({ ticket, at }: DatedTicket, status: keyof StatusTimes): number {
  let [since, seconds] = [ticket.createdAt, 0];
  for (const event of ticket.events) {
    if (event.type !== "status" || event.date > at) continue;
    if (event.status.old === status) seconds += secondsBetween(since, event.date);
    since = event.date;
  }
  return seconds;
}

function measureStatusTimes(solved: DatedTicket[], summarize: (seconds: number[]) => number): HandlingTimes {
  const summarizeStatus = (status: keyof StatusTimes) => summarize(solved.map((one) => sumStatusTime(one, status)));
  return {
    open: summarizeStatus("open"),
    pending: summarizeStatus("pending"),
    onhold: summarizeStatus("onhold"),
    count: solved.length,
  };
}

/** A status's median is among the tickets that were in it. */
export const measureHandlingTimes = (solved: DatedTicket[]): HandlingTimes =>
  measureStatusTimes(solved, (seconds) => {
    const stays = seconds.filter((stay) => stay > 0);
    return stays.length > 0 ? Math.round(median(stays)) : 0;
  });

/** Averages over all the tickets, so that the three statuses add up to the resolution time. */
export const measureAssigneeHandlingTimes = (solved: DatedTicket[]): HandlingTimes =>
  measureStatusTimes(solved, average);
