import { z } from "zod";
import type { Ticket, TicketsPage } from "@/services/fernholt/tickets/tickets.types";
import type { Backend } from "../../../core/backend";
import { wire } from "../../../core/endpoint";
import { sortOrder } from "../../../core/paging";
import type { SandboxContext } from "../../../core/service";
import { fernholtApi } from "../../../services/fernholt";
import type { StoredTicket } from "../help-desk.types";
import type { HelpDeskConnection } from "../help-desk-socket";
import { matchesFilters, parseQuery } from "./ticket-filters";
import { findTicket } from "./tickets";

const CONNECTION_HEADER = "X-Fernholt-Connection-ID";
const REQUEST_HEADER = "x-fernholt-request-id";

const listQuery = z.object({
  order: sortOrder,
  page: z.coerce.number().int().min(1).default(1),
  pageSize: z.coerce.number().int().min(1).max(100).default(25),
  // The neighbours of one ticket, in place of a numbered page.
  "next.ID": z.string().optional(),
  "prev.ID": z.string().optional(),
});

const withoutEvents = ({ events: _, ...ticket }: StoredTicket): Ticket => ticket;

function takeTicketsPage(tickets: StoredTicket[], query: z.output<typeof listQuery>): TicketsPage {
  const { order, page, pageSize, "next.ID": next, "prev.ID": previous } = query;
  const direction = order === "asc" ? 1 : -1;
  const sorted = tickets.toSorted((a, b) => direction * (a.lastMessageAt ?? "").localeCompare(b.lastMessageAt ?? ""));
  const at = sorted.findIndex(({ ID }) => ID === (next ?? previous));
  const start = next ? at + 1 : previous ? Math.max(0, at - pageSize) : (page - 1) * pageSize;
  const end = previous ? Math.max(0, at) : start + pageSize;
  return {
    tickets: sorted.slice(start, end).map(withoutEvents),
    currentPage: page,
    totalPages: Math.max(1, Math.ceil(sorted.length / pageSize)),
    totalTickets: sorted.length,
    accurateResults: true,
  };
}

/** Subscribes the socket that the request names, if any, to later changes of what the request reads. */
function subscribe(backend: Backend, c: SandboxContext, follow: (connection: HelpDeskConnection) => string): void {
  const connection = backend.helpDeskConnections.get(c.req.header(CONNECTION_HEADER) ?? "");
  if (connection) c.header(REQUEST_HEADER, follow(connection));
}

export const endpoints = [
  fernholtApi.get("/v1/tickets", {
    query: listQuery,
    response: wire<TicketsPage>(),
    handle({ backend, workspace, agent, query, c }) {
      const filters = parseQuery(new URL(c.req.url).searchParams);
      const tickets = [...workspace.helpDesk.tickets.values()].filter((ticket) =>
        matchesFilters(ticket, filters, agent),
      );
      subscribe(backend, c, (connection) => connection.followList(filters));
      return takeTicketsPage(tickets, query);
    },
  }),

  fernholtApi.get("/v1/tickets/:id", {
    response: wire<Ticket>(),
    handle({ backend, params, c }) {
      const ticket = findTicket(backend, params.id);
      subscribe(backend, c, (connection) => connection.followTicket(ticket.ID));
      return ticket;
    },
  }),
];
