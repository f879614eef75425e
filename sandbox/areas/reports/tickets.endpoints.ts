/*
 * Serves the report of new tickets over time, with a total and a count by detailed source in each
 * bucket.
 */
import { countBy } from "es-toolkit";
import type { NewTicketsResult } from "@/services/reports/reports.types";
import { wire } from "../../core/endpoint";
import type { StoredTicket } from "../help-desk/help-desk.types";
import { toSeries } from "./series";
import { getCreationTime } from "./ticket-figures";
import { selectTickets, ticketReport, ticketReportQuery } from "./ticket-reports";

/**
 * A source without tickets in a bucket has no key there, so an empty bucket is just `{ newTickets:
 * 0 }`.
 */
const countNewTickets = (tickets: StoredTicket[]) => ({
  newTickets: tickets.length,
  ...countBy(tickets, ({ source }) => source.detailedSource),
});

export const endpoints = [
  ticketReport("new_tickets", {
    body: ticketReportQuery,
    response: wire<NewTicketsResult>(),
    // `selectTickets` ignores dates; the creation time places each ticket in a bucket.
    handle: (request) =>
      toSeries(request, selectTickets(request.workspace, request.body.filters), getCreationTime, countNewTickets),
  }),
];
