/*
 * Defines the figures of the first response time report. The chart shows one average per date,
 * while the table splits the wait into the time to assignment and the time to respond, and adds
 * the two in its last column. Without tickets, neither gives a duration.
 */
import { SortDirection } from "@/design-system/table/table.types";
import { StatsMetric } from "@/services/reports/report-metrics";
import { TicketReportsApi } from "@/services/reports/ticket-reports.get";
import type {
  AssigneeResult,
  TicketResponseTimeResult,
  TicketResponseTimes,
} from "@/services/reports/ticket-reports.types";
import { weightedAverageTotal } from "../../cards/breakdown/breakdown-rows";
import { durationColumn } from "../../cards/table/figure-columns";
import type { ChartMetric } from "../../cards/time-series/time-series.types";
import { ReportName } from "../../report-names";
import type { AssigneeTable } from "../tables/AssigneeCards";
import { readWithDefaults } from "../tables/assignee-rows";
import { createSplitReportData } from "../ticket-report-data";

export const responseTimeData = createSplitReportData(TicketReportsApi.firstResponseTime, { includeTargets: true });

export const RESPONSE_TIME_METRICS: ChartMetric<TicketResponseTimeResult>[] = [
  {
    label: "First response time",
    exportLabel: "first_response_time_seconds",
    units: "duration",
    statsKey: StatsMetric.TicketsFirstResponseTime,
    invertedTrend: true,
    // `sum` is used as it stands, not divided by count. The total then weights it by count, as it
    // would an average.
    getValue: ({ sum, count }) => (count > 0 ? sum : undefined),
    total: weightedAverageTotal(({ count }) => count),
    totalLabel: "Average",
  },
];

export const RESPONSE_TIME_TABLE: AssigneeTable<AssigneeResult<TicketResponseTimes>[], TicketResponseTimes> = {
  reportName: ReportName.TicketsFirstResponseTime,
  getFigures: readWithDefaults({ averageSecondsToAssignment: 0, averageSecondsToResponse: 0, count: 0 }),
  initialSort: { key: "average_first_response_time", direction: SortDirection.Ascending },
  // Both averages share one count, so they can be added: 60 and 90 seconds give 150. In the last
  // column, sortDescFirst comes after the spread so that nothing in it can override the ascending
  // first sort, which matches the initial one.
  getColumns: () => [
    durationColumn("time_to_assign", "Time to assign", 154, (row) => row.count > 0 && row.averageSecondsToAssignment),
    durationColumn("time_to_respond", "Time to respond", 165, (row) => row.count > 0 && row.averageSecondsToResponse),
    {
      ...durationColumn(
        "average_first_response_time",
        "Average first response time",
        236,
        (row: TicketResponseTimes) => row.count > 0 && row.averageSecondsToAssignment + row.averageSecondsToResponse,
      ),
      sortDescFirst: false,
    },
  ],
};
