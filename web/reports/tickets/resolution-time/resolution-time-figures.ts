/*
 * Defines the figures of the resolution time report, for its chart and its assignee table. Both
 * measure the time twice, from a ticket's creation and from its assignment. Each average is read
 * only if its count is above 0, so that a lack of tickets doesn't look like an instant solution.
 */
import { SortDirection } from "@/design-system/table/table.types";
import { StatsMetric } from "@/services/reports/report-metrics";
import { TicketReportsApi } from "@/services/reports/ticket-reports.get";
import type {
  AssigneeResult,
  TicketResolutionTimeResult,
  TicketResolutionTimes,
} from "@/services/reports/ticket-reports.types";
import { weightedAverageTotal } from "../../cards/breakdown/breakdown-rows";
import { durationColumn } from "../../cards/table/figure-columns";
import type { ChartMetric } from "../../cards/time-series/time-series.types";
import { ReportName } from "../../report-names";
import type { AssigneeTable } from "../tables/AssigneeCards";
import { readWithDefaults } from "../tables/assignee-rows";
import { createSplitReportData } from "../ticket-report-data";

export const resolutionTimeData = createSplitReportData(TicketReportsApi.resolutionTime);

export const RESOLUTION_TIME_METRICS: ChartMetric<TicketResolutionTimeResult>[] = [
  {
    label: "From ticket creation",
    exportLabel: "from_creation_seconds",
    units: "duration",
    statsKey: StatsMetric.TicketsResolutionTimeFromCreation,
    invertedTrend: true,
    // The count is also the weight in the total: 100 seconds for 1 ticket and 200 for 3 average
    // 175, not 150.
    getValue: (record) => (record.count > 0 ? record.avg_time_from_creation : undefined),
    total: weightedAverageTotal(({ count }) => count),
    totalLabel: "Average",
  },
  {
    label: "From assignment",
    exportLabel: "from_assignment_seconds",
    units: "duration",
    statsKey: StatsMetric.TicketsResolutionTimeFromAssignment,
    invertedTrend: true,
    // This average has its own count, used both as the guard and as the weight. The record's plain
    // `count` belongs to the time from creation.
    getValue: (record) => (record.count_from_assignment > 0 ? record.avg_time_from_assignment : undefined),
    total: weightedAverageTotal((record) => record.count_from_assignment),
    totalLabel: "Average",
  },
];

/**
 * The default averages are infinite, but the default counts are 0, so the columns yield false
 * before an infinite average is read.
 */
export const RESOLUTION_TIME_TABLE: AssigneeTable<AssigneeResult<TicketResolutionTimes>[], TicketResolutionTimes> = {
  reportName: ReportName.TicketsResolutionTime,
  getFigures: readWithDefaults({
    averageSecondsFromCreation: Number.POSITIVE_INFINITY,
    averageSecondsFromAssignment: Number.POSITIVE_INFINITY,
    count: 0,
    countFromCreation: 0,
    countFromAssignment: 0,
  }),
  initialSort: { key: "fromAssignment", direction: SortDirection.Ascending },
  // The kind changes only a heading. The column keys stay the same, so the initial sort on
  // fromAssignment fits teams and teammates alike.
  getColumns: (kind) => [
    durationColumn(
      "fromCreation",
      "Avg. time from ticket creation",
      247,
      (row) => row.countFromCreation > 0 && row.averageSecondsFromCreation,
    ),
    durationColumn(
      "fromAssignment",
      kind === "team" ? "Avg. time from assignment to team" : "Avg. time from assignment to teammate",
      312,
      (row) => row.countFromAssignment > 0 && row.averageSecondsFromAssignment,
    ),
  ],
};
