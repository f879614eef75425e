/*
 * Brings the separate results for solved and for closed tickets together into records that hold
 * both counts. The data is requested once per status, and everything here tells the two results
 * apart by their position alone. The chart joins them by date and the table by team or teammate,
 * and both read their counts through `readCounts`.
 */
import { mapValues } from "es-toolkit";
import { SortDirection } from "@/design-system/table/table.types";
import { formatNumber } from "@/foundation/format/numbers";
import { TicketStatus } from "@/services/fernholt/fernholt-api.types";
import { StatsMetric } from "@/services/reports/report-metrics";
import type { ReportResult } from "@/services/reports/reports.types";
import { TicketReportsApi } from "@/services/reports/ticket-reports.get";
import type { AssigneeResult, TicketCount, TicketCountResult } from "@/services/reports/ticket-reports.types";
import { sumTotal } from "../../cards/breakdown/breakdown-rows";
import { countColumn } from "../../cards/table/figure-columns";
import type { ChartMetric } from "../../cards/time-series/time-series.types";
import { CHART_PALETTE } from "../../charts/chart-colors";
import { ReportName } from "../../report-names";
import type { AssigneeTable } from "../tables/AssigneeCards";
import { listAssigneeIds } from "../tables/assignee-rows";
import { createSplitReportData } from "../ticket-report-data";

/**
 * Solved has to stay first: `readCounts` and `joinByDate` take the first result as solved and the
 * second as closed.
 */
export const solvedAndClosedData = createSplitReportData(TicketReportsApi.solvedAndClosed, {
  statuses: [TicketStatus.Solved, TicketStatus.Closed],
});

type Resolved = Record<"solved" | "closed", number>;

/**
 * A key may be in just one of the results, and the other count is then 0. An id with 4 closed
 * tickets and no solved record gives 0 and 4.
 */
const readCounts = ([solved, closed]: AssigneeResult<TicketCount>[], key: string): Resolved => ({
  solved: solved?.records[key]?.count ?? 0,
  closed: closed?.records[key]?.count ?? 0,
});

/** Joins the solved and the closed tickets by date into the one result of the chart. */
export function joinByDate(results: TicketCountResult[] = []): ReportResult<Resolved>[] {
  const [solved, closed] = results;
  // While either result is missing the chart gets no result, rather than one whose other line is
  // falsely at 0.
  if (!solved || !closed) return [];
  const stats = solved.stats && {
    anomalies: { ...solved.stats.anomalies, ...closed.stats?.anomalies },
    trend: { ...solved.stats.trend, ...closed.stats?.trend },
  };
  // The spread only collects the dates of both results. Its values are ignored, because on a
  // shared date the closed record has replaced the solved one.
  const records = mapValues({ ...solved.records, ...closed.records }, (_, at) => readCounts(results, String(at)));
  return [{ request: solved.request, records, stats }];
}

export const RESOLVED_METRICS: ChartMetric<ReportResult<Resolved>>[] = [
  {
    label: "Solved",
    exportLabel: "solved",
    color: CHART_PALETTE[1],
    statsKey: StatsMetric.TicketsSolved,
    getValue: ({ solved }) => solved,
    total: sumTotal,
  },
  {
    label: "Closed",
    exportLabel: "closed",
    color: CHART_PALETTE[0],
    statsKey: StatsMetric.TicketsClosed,
    getValue: ({ closed }) => closed,
    total: sumTotal,
  },
];

/**
 * A ticket that was solved and then closed is in both counts, so it adds 2 here.
 */
const getOverall = ({ solved, closed }: Resolved) => solved + closed;

export const RESOLVED_TABLE: AssigneeTable<AssigneeResult<TicketCount>[], Resolved> = {
  reportName: ReportName.TicketsSolvedAndClosed,
  // The ids come from both results, so a team that only closed tickets still gets a row.
  getFigures: (results) => listAssigneeIds(results).map((id) => [id, readCounts(results, id)]),
  initialSort: { key: "overall", direction: SortDirection.Descending },
  getColumns: () => [
    countColumn("solved", "Solved", 150, ({ solved }) => solved),
    countColumn("closed", "Closed", 150, ({ closed }) => closed),
    {
      ...countColumn("overall", "Overall", 150, getOverall),
      renderCell: (row) => <strong>{formatNumber(getOverall(row))}</strong>,
    },
  ],
};
