/*
 * Answers the ticket reports, which differ in the moment they date a ticket by and in the figures
 * they take. Most go through one path: select the tickets that pass the filters, date each with
 * the report's own function, keep those inside the range, then reduce them to figures. One
 * declaration is expanded into three endpoints, by date, per team and per teammate, so the same
 * selection feeds all of them. New tickets and the handling time total are declared singly because
 * they have no split per assignee.
 */
import { countBy, groupBy, mapValues, omit, pickBy } from "es-toolkit";
import type { NewTicketsResult, ReportResult } from "@/services/reports/reports.types";
import {
  type AssigneeResult,
  type HandlingTimeResult,
  type HandlingTimeTotalResult,
  type TicketCountResult,
  type TicketResolutionTimeResult,
  type TicketResponseTimeResult,
  type TicketSatisfactionResult,
  UNASSIGNED_KEY,
} from "@/services/reports/ticket-reports.types";
import { wire } from "../../../core/endpoint";
import type { Workspace } from "../../../core/workspace";
import type { StoredTicket } from "../../help-desk/help-desk.types";
import { getRange } from "../report-query";
import { toSeries, whenMeasured } from "../series";
import type { MetricValues } from "../statistics";
import {
  countTicketRatings,
  type DatedTicket,
  getCreationTime,
  getFirstReplyTime,
  getRatingTime,
  getStatusTime,
  selectByTime,
} from "./ticket-figures";
import { selectTickets, type TicketReportQuery, ticketReport, ticketReportQuery } from "./ticket-reports";
import {
  type AssigneeKind,
  getAssigneeId,
  measureAssigneeHandlingTimes,
  measureHandlingTimes,
  measureResolutionTimes,
  measureResponseTimes,
} from "./ticket-times";

/** When a report counts a ticket; undefined for one that it doesn't count. */
type GetTime = (ticket: StoredTicket, query: TicketReportQuery) => string | undefined;

/**
 * The filters apply before the dating, and the whole query goes to the dating function because one
 * report picks its moment by the status filter.
 */
const selectDated = ({ workspace, body }: { workspace: Workspace; body: TicketReportQuery }, getTime: GetTime) =>
  selectByTime(selectTickets(workspace, body.filters), (ticket) => getTime(ticket, body), getRange(body));

interface SplitReport<Figures> {
  getTime: GetTime;
  /**
   * Gets the tickets of one group at a time, and serves the teams and teammates too unless they
   * have a measure of their own.
   */
  measure: (tickets: DatedTicket[]) => Figures;
  /** For the teams and teammates, where their figures differ from those by date. */
  measureAssignee?: (tickets: DatedTicket[], kind: AssigneeKind) => object;
  /**
   * Turns the figures into metric values. It also gets the query, since a metric's name can depend
   * on the filters.
   */
  getMetrics?: (figures: Figures, query: TicketReportQuery) => MetricValues;
  /**
   * Keeps a row for the tickets without a team or teammate, which are dropped otherwise.
   */
  listsUnassigned?: boolean;
}

/** Declares a report by date, per team and per teammate. A ticket counts for whoever has it now, as in the filters. */
function splitReport<Result extends ReportResult<object>>(
  name: string,
  report: SplitReport<Result["records"][string]>,
) {
  const { getTime, measure, measureAssignee = measure, getMetrics, listsUnassigned } = report;
  const perAssignee = (suffix: string, kind: AssigneeKind) =>
    ticketReport(`${name}_${suffix}`, {
      body: ticketReportQuery,
      response: wire<AssigneeResult<object>>(),
      handle(request) {
        // Reads the ticket's present holder, so a ticket handed from one teammate to another
        // counts for the second only, whoever did the work.
        const tickets = selectDated(request, getTime).filter(
          ({ ticket }) => listsUnassigned || ticket.assignment[kind],
        );
        // The fallback key is reached only when unassigned tickets are listed, as the filter above
        // has removed them otherwise.
        const groups = groupBy(tickets, ({ ticket }) => getAssigneeId(ticket.assignment, kind) ?? UNASSIGNED_KEY);
        // Groups come from the tickets found, so a team or teammate without any gets no row rather
        // than a row of zeros.
        return { records: mapValues(groups, (some) => measureAssignee(some, kind)) };
      },
    });
  return [
    ticketReport(name, {
      body: ticketReportQuery,
      response: wire<ReportResult<Result["records"][string]>>(),
      handle: (request) =>
        toSeries(
          request,
          selectDated(request, getTime),
          ({ at }) => at,
          measure,
          getMetrics && ((figures) => getMetrics(figures, request.body)),
        ),
    }),
    perAssignee("per_team", "team"),
    perAssignee("per_teammate", "agent"),
  ];
}

/**
 * The counts per source add up to the total: three tickets, two of them from one source, give 3, 2
 * and 1.
 */
const countNewTickets = (tickets: StoredTicket[]) => ({
  newTickets: tickets.length,
  ...countBy(tickets, ({ source }) => source.detailedSource),
});

const getSolvedTime = (ticket: StoredTicket) => getStatusTime(ticket, "solved");

const getStatus = ({ filters }: TicketReportQuery) => filters.status ?? "solved";

/** A duration of 0 stands for a bucket without such tickets. */
const getDurations = (figures: Record<string, number>): MetricValues => pickBy(figures, (seconds) => seconds > 0);

export const endpoints = [
  ticketReport("new_tickets", {
    body: ticketReportQuery,
    response: wire<NewTicketsResult>(),
    handle: (request) =>
      toSeries(request, selectTickets(request.workspace, request.body.filters), getCreationTime, countNewTickets),
  }),

  ...splitReport<TicketResponseTimeResult>("first_response_time", {
    // An unanswered ticket yields undefined and is left out. An answered one counts on the day it
    // was created, not on the day of the reply.
    getTime: (ticket) => getFirstReplyTime(ticket) && ticket.createdAt,
    measure(tickets) {
      const { averageSecondsToAssignment, averageSecondsToResponse, count } = measureResponseTimes(tickets);
      // The two averages cover the same tickets and meet at the first assignment, so adding them
      // gives the average whole wait: 900 and 600 seconds make 1500.
      return { sum: averageSecondsToAssignment + averageSecondsToResponse, count };
    },
    measureAssignee: measureResponseTimes,
    getMetrics: whenMeasured,
  }),

  ...splitReport<TicketSatisfactionResult>("satisfaction", {
    getTime: getRatingTime,
    // The teams and teammates use this measure as well, so the score is left out of their rows
    // too.
    measure: (tickets) => omit(countTicketRatings(tickets), ["csat"]),
  }),

  ...splitReport<TicketResolutionTimeResult>("resolution_time", {
    getTime: getSolvedTime,
    measure(tickets) {
      // By date, the time from assignment runs from the teammate's assignment. The two counts can
      // differ, because a ticket that no teammate ever got has only a time from creation.
      const times = measureResolutionTimes(tickets, "agent");
      return {
        avg_time_from_creation: times.averageSecondsFromCreation,
        avg_time_from_assignment: times.averageSecondsFromAssignment,
        count: times.count,
        count_from_assignment: times.countFromAssignment,
      };
    },
    measureAssignee: measureResolutionTimes,
    getMetrics: getDurations,
  }),

  ...splitReport<TicketCountResult>("solved_and_closed", {
    // The status filter also chooses the moment: with "closed" the ticket is dated by its closing,
    // without a filter by its solving.
    getTime: (ticket, query) => getStatusTime(ticket, getStatus(query)),
    measure: (tickets) => ({ count: tickets.length }),
    getMetrics: ({ count }, query) => ({ [`tickets_${getStatus(query)}`]: count }),
  }),

  ...splitReport<HandlingTimeResult>("handling_time", {
    getTime: getSolvedTime,
    measure: measureHandlingTimes,
    measureAssignee: measureAssigneeHandlingTimes,
    // The count is no duration, so it must go before the positive values are taken as metrics.
    getMetrics: (times) => getDurations(omit(times, ["count"])),
    listsUnassigned: true,
  }),

  ticketReport("handling_time_total", {
    body: ticketReportQuery,
    response: wire<HandlingTimeTotalResult>(),
    handle: (request) => ({ records: omit(measureHandlingTimes(selectDated(request, getSolvedTime)), ["count"]) }),
  }),
];
