/*
 * Builds the queries and metrics of the new tickets report. The prefetch and the report get their
 * queries from the same builder, so both ask for the same data. The metrics count tickets per
 * record, either in all or for one source, and the list of sources depends on the result as well
 * as on the license.
 */
import { TicketSource } from "@/services/fernholt/fernholt-api.types";
import { ticketSourceLabels } from "@/services/fernholt/tickets/ticket-labels";
import { StatsMetric } from "@/services/reports/report-metrics";
import type { NewTicketsResult } from "@/services/reports/reports.types";
import { TicketReportsApi } from "@/services/reports/ticket-reports.get";
import { type RecordOf, sumTotal } from "../../cards/breakdown/breakdown-rows";
import type { ChartMetric } from "../../cards/time-series/time-series.types";
import { getSeriesColor } from "../../charts/chart-colors";
import { getLastDays } from "../../filters/date-ranges";
import { buildTicketReportQuery } from "../../query/ticket-report-query";
import { type ReportState, toChartQuery } from "../ticket-report-data";

export const NEW_TICKETS = { one: "New ticket", other: "New tickets" };

/** The heat map shows the last 7 days, whatever the range, and follows every other filter. */
export function buildNewTicketsQueries({ filters, timezone }: ReportState) {
  // Today is taken in the report's timezone, where the date can differ from the browser's.
  const { from, to } = getLastDays(7, Temporal.Now.plainDateISO(timezone));
  // Both bounds are replaced whole, so a comparison value they hold isn't carried over.
  const lastWeek = { ...filters, from: { value: from }, to: { value: to } };
  return {
    chart: [toChartQuery(buildTicketReportQuery(filters, timezone), { includeTargets: true })],
    heatMap: [buildTicketReportQuery(lastWeek, timezone, { hourly: true })],
  };
}

export function prefetchNewTickets(state: ReportState): void {
  for (const queries of Object.values(buildNewTicketsQueries(state)))
    void TicketReportsApi.newTickets.prefetch(queries);
}

export const countNewTickets = ({ newTickets }: RecordOf<NewTicketsResult>) => newTickets;

export const NEW_TICKETS_METRICS: ChartMetric<NewTicketsResult>[] = [
  {
    label: NEW_TICKETS.other,
    labelOne: NEW_TICKETS.one,
    exportLabel: "new_tickets",
    statsKey: StatsMetric.NewTickets,
    getValue: countNewTickets,
    total: sumTotal,
  },
];

/** The license's sources, and any other that has tickets, so that the sources always add up to the new tickets. */
export function getSourceMetrics({ records }: NewTicketsResult, available: readonly TicketSource[] = []) {
  // One record with a nonzero count is enough to list a source.
  const hasTickets = (source: TicketSource) => Object.values(records).some((record) => record[source]);
  // Colors follow the position after filtering: if the second source is left out, the third takes
  // index 1.
  return Object.values(TicketSource)
    .filter((source) => available.includes(source) || hasTickets(source))
    .map(
      (source, index): ChartMetric<NewTicketsResult> => ({
        label: ticketSourceLabels[source],
        exportLabel: source,
        color: getSeriesColor(index),
        // A record without this source counts as 0, not as a missing value.
        getValue: (record) => record[source] ?? 0,
        total: sumTotal,
      }),
    );
}
