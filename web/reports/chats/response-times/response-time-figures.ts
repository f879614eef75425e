/*
 * Builds the queries of the response time report and describes its figures for the chart, the
 * breakdown and the export. The first response queries are the general ones with the teammate and
 * team filters moved. describeResponseTime turns one accessor for seconds into a chart metric and
 * a breakdown row that share label, unit and total but treat a zero differently.
 */
import type { ReportQuery, ReportResult } from "@/services/reports/reports.types";
import { type BreakdownRow, type RecordOf, weightedAverageTotal } from "../../cards/breakdown/breakdown-rows";
import type { ChartMetric } from "../../cards/time-series/time-series.types";
import { buildChatReportQueries } from "../../query/chat-report-queries";
import type { QueryFiltersState } from "../../query/report-filters-state";

export const buildResponseTimeQueries = (state: QueryFiltersState, timezone: string): ReportQuery[] =>
  buildChatReportQueries(state, timezone, { includeStats: true }).map((query) => ({ ...query, include_targets: true }));

/** Teammates and teams count for the chats in which they were the first to respond. */
export const buildFirstResponseTimeQueries = (state: QueryFiltersState, timezone: string): ReportQuery[] =>
  buildResponseTimeQueries(state, timezone).map((query) => {
    // For example, { agents: A, tags: T } becomes { tags: T, agent_response: { agents: A, groups:
    // undefined, exist: true, first: true } }. The top-level filters have to go, or they would
    // still apply beside the new one.
    const { agents, groups, ...filters } = query.filters;
    if (!agents && !groups) return query;
    return { ...query, filters: { ...filters, agent_response: { agents, groups, exist: true, first: true } } };
  });

export type TimesResult = ReportResult<{ count: number }>;

export interface ResponseTimeFigures<Result extends TimesResult> {
  title: string;
  exportFilenamePrefix: string;
  metrics: ChartMetric<Result>[];
  rows: BreakdownRow<Result>[];
}

/** The breakdown leaves out the dates without a response, where the chart shows 0. */
export function describeResponseTime<Result extends TimesResult>(
  title: string,
  exportFilenamePrefix: string,
  statsKey: string,
  getSeconds: (record: RecordOf<Result>) => number,
): ResponseTimeFigures<Result> {
  const getMeasured = (record: RecordOf<Result>) => getSeconds(record) || undefined;
  const averageResponses = weightedAverageTotal<RecordOf<Result>>(({ count }) => count);
  const figure = {
    label: title,
    exportLabel: `${exportFilenamePrefix}_seconds`,
    units: "duration",
    // Weighted by count, because a plain mean would give a day with 1 response the same say as a
    // day with 100. The chart metric shares this total, so zeros count as unmeasured there too.
    total: (records: RecordOf<Result>[]) => averageResponses(records, { getValue: getMeasured }),
    totalLabel: "Average",
    invertedTrend: true,
  } as const;
  return {
    title,
    exportFilenamePrefix,
    metrics: [{ ...figure, statsKey, getValue: getSeconds }],
    rows: [{ ...figure, getValue: getMeasured }],
  };
}
