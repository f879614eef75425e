/*
 * Defines the queries behind the ticket reports and gathers them in one object. Each name gets the
 * prefix `tickets/` twice, for the service call and for the query built around it, so the two
 * can't drift apart. Reports that come by date, by team and by teammate are built as a set of
 * three, the others as a single query.
 */
import { createReportCall } from "./create-report-call";
import { createReportQuery } from "./create-report-query";
import type { NewTicketsResult, ReportQuery, ReportResult } from "./reports.types";
import { withRecordDefaults } from "./reports-api.helpers";
import type {
  AssigneeResult,
  HandlingTimeResult,
  HandlingTimes,
  HandlingTimeTotalResult,
  TicketCount,
  TicketCountResult,
  TicketRatings,
  TicketResolutionTimeResult,
  TicketResolutionTimes,
  TicketResponseTimeResult,
  TicketResponseTimes,
  TicketSatisfactionResult,
  TicketTransfersResult,
} from "./ticket-reports.types";

const createCall = <Result>(name: string) => createReportCall<ReportQuery, Result>(`tickets/${name}`);

const createQuery = <Result>(name: string) => createReportQuery(`tickets/${name}`, createCall<Result>(name));

/** A report that the service splits three ways. `defaults` completes its records by date. */
function createSplitReport<Result extends ReportResult<object>, Figures>(
  name: string,
  defaults: Result["records"][string],
) {
  // Only the records by date are completed with zeros. The other two may hold null records or lack
  // figures, as `AssigneeResult` says, so their readers must allow for that. For "satisfaction"
  // the three names are `tickets/satisfaction`, `tickets/satisfaction_per_team` and
  // `tickets/satisfaction_per_teammate`.
  return {
    byDate: createReportQuery(`tickets/${name}`, withRecordDefaults(createCall<Result>(name), defaults)),
    perTeam: createQuery<AssigneeResult<Figures>>(`${name}_per_team`),
    perTeammate: createQuery<AssigneeResult<Figures>>(`${name}_per_teammate`),
  };
}

/**
 * Derived from the function itself, so a query added to the set shows up here too.
 */
export type SplitTicketReport<Result extends ReportResult<object>, Figures> = ReturnType<
  typeof createSplitReport<Result, Figures>
>;

/** The queries of the ticket reports. */
export const TicketReportsApi = {
  newTickets: createQuery<NewTicketsResult>("new_tickets"),
  firstResponseTime: createSplitReport<TicketResponseTimeResult, TicketResponseTimes>("first_response_time", {
    sum: 0,
    count: 0,
  }),
  satisfaction: createSplitReport<TicketSatisfactionResult, TicketRatings>("satisfaction", {
    good: 0,
    neutral: 0,
    bad: 0,
  }),
  resolutionTime: createSplitReport<TicketResolutionTimeResult, TicketResolutionTimes>("resolution_time", {
    avg_time_from_creation: 0,
    avg_time_from_assignment: 0,
    count: 0,
    count_from_assignment: 0,
  }),
  /** Needs the filter `status`: "solved" or "closed". */
  solvedAndClosed: createSplitReport<TicketCountResult, TicketCount>("solved_and_closed", { count: 0 }),
  handlingTime: createSplitReport<HandlingTimeResult, HandlingTimes>("handling_time", {
    open: 0,
    pending: 0,
    onhold: 0,
    count: 0,
  }),
  handlingTimeTotal: createQuery<HandlingTimeTotalResult>("handling_time_total"),
  ticketTransfers: createQuery<TicketTransfersResult>("ticket_transfers"),
};
