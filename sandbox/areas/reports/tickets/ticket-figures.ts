import type { Workspace } from "../../../core/workspace";
import type { StoredTicket } from "../../help-desk/help-desk.types";
import { isMessage } from "../../help-desk/tickets/tickets";
import { percentage, secondsBetween } from "../arithmetic";
import { filterByRange, type TimeRange } from "../report-query";

/** All tickets but spam and trash. An archived one stays counted, or past figures would change. */
export const listTickets = ({ helpDesk }: Workspace): StoredTicket[] =>
  [...helpDesk.tickets.values()].filter(({ silo }) => silo !== "spam" && silo !== "trash");

export const getCreationTime = ({ createdAt }: StoredTicket) => createdAt;

export const selectNewTickets = (workspace: Workspace, range: TimeRange): StoredTicket[] =>
  filterByRange(listTickets(workspace), getCreationTime, range);

/** When the ticket first got that status, so that reopening it doesn't change a past period. */
export const getStatusTime = ({ events }: StoredTicket, status: StoredTicket["status"]): string | undefined =>
  events.find((event) => event.type === "status" && event.status.new === status)?.date;

/** A ticket with the time at which a report counts it. */
export interface DatedTicket {
  ticket: StoredTicket;
  at: string;
}

/** The tickets that have the time, and have it in the range. */
export function selectByTime(
  tickets: StoredTicket[],
  getTime: (ticket: StoredTicket) => string | undefined,
  range: TimeRange,
): DatedTicket[] {
  const dated = tickets.flatMap((ticket) => {
    const at = getTime(ticket);
    return at ? { ticket, at } : [];
  });
  return filterByRange(dated, ({ at }) => at, range);
}

export const selectByStatusTime = (tickets: StoredTicket[], status: StoredTicket["status"], range: TimeRange) =>
  selectByTime(tickets, (ticket) => getStatusTime(ticket, status), range);

/** When a teammate first replied. A ticket that a teammate started waits for no reply. */
export function getFirstReplyTime({ createdBy, events }: StoredTicket): string | undefined {
  if (createdBy) return undefined;
  return events.filter(isMessage).find(({ author, message }) => author.type === "agent" && !message.isPrivate)?.date;
}

/** The seconds from creation to the first reply, for the tickets that have one. */
export const listTicketResponseTimes = (tickets: StoredTicket[]): number[] =>
  tickets.flatMap((ticket) => {
    const repliedAt = getFirstReplyTime(ticket);
    return repliedAt ? secondsBetween(ticket.createdAt, repliedAt) : [];
  });

export const getRatingTime = ({ rating, events }: StoredTicket): string | undefined =>
  rating ? events.findLast(({ type }) => type === "rating")?.date : undefined;

export function countTicketRatings(rated: DatedTicket[]) {
  const rates = rated.flatMap(({ ticket }) => ticket.rating?.rate ?? []);
  const count = (rate: string) => rates.filter((other) => other === rate).length;
  const good = count("good");
  return { good, neutral: count("neutral"), bad: count("bad"), csat: percentage(good, rates.length, 1) };
}
