/*
 * Defines the figures of the handling time report: its data source, its chart metrics and its
 * assignee table. One list of statuses drives both the metrics and the table's status columns, so
 * a status added there appears in both. The metrics are built by a function because their totals
 * are read from a separate result for the period, not computed from the dates.
 */
import { TicketStatusPill } from "@/conversation/ticket-labels/TicketStatusPill";
import { SortDirection } from "@/design-system/table/table.types";
import { TicketStatus } from "@/services/fernholt/fernholt-api.types";
import { ticketStatusLabels } from "@/services/fernholt/tickets/ticket-labels";
import { TicketReportsApi } from "@/services/reports/ticket-reports.get";
import type {
  AssigneeResult,
  HandlingTimeResult,
  HandlingTimes,
  StatusTimes,
} from "@/services/reports/ticket-reports.types";
import { durationColumn } from "../../cards/table/figure-columns";
import type { ChartMetric } from "../../cards/time-series/time-series.types";
import { getRoleColor } from "../../charts/chart-colors";
import { buildTicketReportQuery } from "../../query/ticket-report-query";
import { ReportName } from "../../report-names";
import type { AssigneeTable } from "../tables/AssigneeCards";
import { readWithDefaults } from "../tables/assignee-rows";
import { createSplitReportData, type ReportState } from "../ticket-report-data";

export const handlingTimeData = createSplitReportData(TicketReportsApi.handlingTime);

/**
 * The report runs a query beyond the split data, so both are started here, the first with the same
 * arguments as in the report. Neither is awaited.
 */
export function prefetchHandlingTime(state: ReportState): void {
  void TicketReportsApi.handlingTimeTotal.prefetch([buildTicketReportQuery(state.filters, state.timezone)]);
  handlingTimeData.prefetch(state);
}

/**
 * Each status doubles as a field name in the records and the table rows, so a new one also needs
 * its field there and a default in the table's getFigures.
 */
const STATUSES = [
  { status: TicketStatus.Open, exportLabel: "open", legendLabel: "Open status median" },
  { status: TicketStatus.Pending, exportLabel: "pending", legendLabel: "Pending status median" },
  { status: TicketStatus.OnHold, exportLabel: "on_hold", legendLabel: "On hold status median" },
] as const;

/** Medians don't add up, so each total is the period's own median. */
export const getHandlingTimeMetrics = (period: StatusTimes | undefined) =>
  STATUSES.map(
    ({ status, exportLabel, legendLabel }): ChartMetric<HandlingTimeResult> => ({
      label: legendLabel,
      tooltipLabel: ticketStatusLabels[status],
      heading: <TicketStatusPill status={status} />,
      exportLabel,
      color: getRoleColor(ticketStatusLabels[status]),
      units: "duration",
      statsKey: status,
      invertedTrend: true,
      // A date without tickets has no median. A median of 0 becomes undefined as well.
      getValue: (record) => (record.count > 0 && record[status]) || undefined,
      total: () => period?.[status] || undefined,
      totalLabel: "Median",
    }),
  );

export const HANDLING_TIME_TABLE: AssigneeTable<AssigneeResult<HandlingTimes>[], HandlingTimes> = {
  reportName: ReportName.HandlingTimeByStatus,
  getFigures: readWithDefaults({ open: 0, pending: 0, onhold: 0, count: 0 }),
  initialSort: { key: "resolution", direction: SortDirection.Ascending },
  // Rows without tickets yield false, not a duration of 0. The initial sort refers to the
  // resolution key, so the two must be renamed together.
  getColumns: () => [
    ...STATUSES.map(({ status }) =>
      durationColumn(status, ticketStatusLabels[status], 150, (row: HandlingTimes) => row.count > 0 && row[status]),
    ),
    durationColumn("resolution", "Resolution time", 160, (row) => row.count > 0 && row.open + row.pending + row.onhold),
  ],
};
