/*
 * Cuts one page out of the tickets that passed the filters. `listQuery` checks the URL parameters
 * and fills in defaults. `takeTicketsPage` then pairs each ticket with its cursor (sort value and
 * ID), sorts by it, takes a slice by page number or by cursor, and trims the events of the tickets
 * in that slice alone.
 */
import { z } from "zod";
import { getTicketSortValue } from "@/services/fernholt/tickets/list-pages";
import type { TicketCursor } from "@/services/fernholt/tickets/ticket-filters.types";
import type { Ticket, TicketsPage } from "@/services/fernholt/tickets/tickets.types";
import { sortOrder } from "../../../core/paging";
import type { StoredTicket } from "../help-desk.types";
import { isMessage } from "./tickets";

export const listQuery = z.object({
  order: sortOrder,
  sortBy: z.literal("lastMessageAt").optional(),
  page: z.coerce.number().int().min(1).default(1),
  pageSize: z.coerce.number().int().min(1).max(100).default(40),
  maxCount: z.coerce.number().int().min(0).optional(),
  eventsScope: z.enum(["none", "preview", "full"]).default("preview"),
  // What follows or precedes a position, in place of a numbered page. The ticket there may have moved since.
  "next.ID": z.string().default(""),
  "next.value": z.iso.datetime().optional(),
  "prev.ID": z.string().default(""),
  "prev.value": z.iso.datetime().optional(),
});
type ListQuery = z.output<typeof listQuery>;

/**
 * Returns a copy, so the stored ticket keeps its events. The preview holds at most two messages:
 * the client's newest and the newest public one by anybody else.
 */
function withEvents({ events, ...ticket }: StoredTicket, scope: ListQuery["eventsScope"]): Ticket {
  if (scope === "none") return ticket;
  if (scope === "full") return { ...ticket, events };
  const messages = events.filter(isMessage);
  const newest = [
    messages.findLast(({ author }) => author.type === "client"),
    messages.findLast(({ author, message }) => author.type !== "client" && !message.isPrivate),
  ];
  // Filtering `messages`, rather than returning `newest`, keeps their order and drops a side that
  // has no message.
  return { ...ticket, events: messages.filter((message) => newest.includes(message)) };
}

const toCursor = (ticket: StoredTicket): TicketCursor => ({ ID: ticket.ID, value: getTicketSortValue(ticket) });
const compareTexts = (a: string, b: string) => Number(a > b) - Number(a < b);

export function takeTicketsPage(tickets: StoredTicket[], query: ListQuery): TicketsPage {
  const { page, pageSize, maxCount = tickets.length, "next.value": next, "prev.value": previous } = query;
  const direction = query.order === "asc" ? 1 : -1;
  // The ID breaks ties between equal values, so the order is total and a cursor marks exactly one
  // position.
  const compare = (a: TicketCursor, b: TicketCursor) =>
    direction * (compareTexts(a.value, b.value) || compareTexts(a.ID, b.ID));
  const sorted = tickets.map((ticket) => ({ ticket, ...toCursor(ticket) })).sort(compare);

  let start = (page - 1) * pageSize;
  // Compares positions instead of looking for the ticket, so a cursor still works if its ticket
  // has gone. If no row is at or before it, -1 + 1 starts at the first row.
  if (next) start = sorted.findLastIndex((row) => compare(row, { ID: query["next.ID"], value: next }) <= 0) + 1;
  let end = start + pageSize;
  // A previous cursor wins over both the next cursor and the page number. With 25 rows before it
  // and a page size of 40, the slice is 0 to 25.
  if (previous) {
    end = sorted.findLastIndex((row) => compare(row, { ID: query["prev.ID"], value: previous }) < 0) + 1;
    start = Math.max(0, end - pageSize);
  }

  const rows = sorted.slice(start, end).map(({ ticket }) => ticket);
  const last = rows.at(-1);
  // `maxCount` caps the reported count, not the rows. For 120 tickets, a cap of 100 and 40 per
  // page, it reports 100 tickets, 3 pages and inaccurate results.
  const totalTickets = Math.min(sorted.length, maxCount);
  return {
    tickets: rows.map((ticket) => withEvents(ticket, query.eventsScope)),
    currentPage: page,
    totalPages: Math.max(1, Math.ceil(totalTickets / pageSize)),
    totalTickets,
    accurateResults: totalTickets === sorted.length,
    next: last && end < sorted.length ? toCursor(last) : null,
  };
}
