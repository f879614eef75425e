/*
 * Answers the requests that read tickets: a filtered, paged list and a single ticket. Both
 * handlers also let the socket named in the request header follow what was read. In the list, one
 * set of filters decides both which tickets are returned and what the socket follows, while the
 * paging parameters only reach `takeTicketsPage`.
 */
import type { Ticket, TicketsPage } from "@/services/fernholt/tickets/tickets.types";
import type { Backend } from "../../../core/backend";
import { wire } from "../../../core/endpoint";
import type { SandboxContext } from "../../../core/service";
import { fernholtApi } from "../../../services/fernholt";
import type { HelpDeskConnection } from "../help-desk-socket";
import { listQuery, takeTicketsPage } from "./list-page";
import { createMatcher, parseQuery } from "./ticket-filters";
import { findTicket } from "./tickets";

const CONNECTION_HEADER = "X-Fernholt-Connection-ID";
const REQUEST_HEADER = "x-fernholt-request-id";

/** Subscribes the socket that the request names, if any, to later changes of what the request reads. */
function subscribe(backend: Backend, c: SandboxContext, follow: (connection: HelpDeskConnection) => string): void {
  const connection = backend.helpDeskConnections.get(c.req.header(CONNECTION_HEADER) ?? "");
  // A request without a known connection is answered all the same, just without this header.
  if (connection) c.header(REQUEST_HEADER, follow(connection));
}

export const endpoints = [
  fernholtApi.get("/v1/tickets", {
    query: listQuery,
    response: wire<TicketsPage>(),
    handle({ backend, workspace, agent, query, c }) {
      const filters = parseQuery(new URL(c.req.url).searchParams);
      // Has to run before `createMatcher`, which throws for names it doesn't know, such as `page`.
      for (const name of Object.keys(listQuery.shape)) filters.delete(name);
      // A malformed filter throws here, before the socket is subscribed to it.
      const tickets = [...workspace.helpDesk.tickets.values()].filter(createMatcher(filters, agent));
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
