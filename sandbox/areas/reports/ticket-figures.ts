import type { Workspace } from "../../core/workspace";
import type { StoredTicket } from "../help-desk/help-desk.types";
import { isMessage } from "../help-desk/tickets/tickets";
import { percentage, secondsBetween } from "./arithmetic";
import { filterByRange, type TimeRange } from "./report-query";

/** The tickets of the "All tickets" list, which reports link to: none of the archive, spam or trash. */
export const listTickets = ({ helpDesk }: Workspace): StoredTicket[] =>
  [...helpDesk.tickets.values()].filter(({ silo = "tickets" }) => silo === "tickets");

export const getCreationTime = ({ createdAt }: StoredTicket) => createdAt;

export const selectNewTickets = (workspace: Workspace, range: TimeRange): StoredTicket[] =>
  filterByRange(listTickets(workspace), getCreationTime, range);

/** When the ticket last got that status. */
export const getStatusTime = ({ events }: StoredTicket, status: StoredTicket["status"]): string | undefined =>
  events.findLast((event) => event.type === "status" && event.status.new === status)?.date;

/** The tickets that got the status in the range, each with the time. */
export function selectByStatusTime(tickets: StoredTicket[], status: StoredTicket["status"], range: TimeRange) {
  const changes = tickets.flatMap((ticket) => {
    const at = getStatusTime(ticket, status);
    return at ? { ticket, at } : [];
  });
  return filterByRange(changes, ({ at }) => at, range);
}

/** The seconds from creation to a teammate's first reply, for the tickets that a customer started and that have one. */
export const listTicketResponseTimes = (tickets: StoredTicket[]): number[] =>
  tickets.flatMap(({ createdAt, createdBy, events }) => {
    const reply = events.filter(isMessage).find(({ author, message }) => author.type === "agent" && !message.isPrivate);
    return reply && !createdBy ? secondsBetween(createdAt, reply.date) : [];
  });

export function countTicketRatings(tickets: StoredTicket[]) {
  const rates = tickets.flatMap(({ rating }) => rating?.rate ?? []);
  const count = (rate: string) => rates.filter((other) => other === rate).length;
  const good = count("good");
  return { good, neutral: count("neutral"), bad: count("bad"), csat: percentage(good, rates.length) };
}
