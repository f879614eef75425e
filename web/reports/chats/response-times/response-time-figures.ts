import { mean } from "es-toolkit";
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

/** The legend shows the mean of the dates, and the breakdown that of all responses. */
export function describeResponseTime<Result extends TimesResult>(
  title: string,
  exportFilenamePrefix: string,
  statsKey: string,
  getSeconds: (record: RecordOf<Result>) => number,
): ResponseTimeFigures<Result> {
  const figure = {
    label: title,
    exportLabel: `${exportFilenamePrefix}_seconds`,
    units: "duration",
    totalLabel: "Average",
    invertedTrend: true,
  } as const;
  function getMeanOfDates(records: RecordOf<Result>[]) {
    const measured = records.map(getSeconds).filter((seconds) => seconds > 0);
    return measured.length > 0 ? mean(measured) : undefined;
  }
  return {
    title,
    exportFilenamePrefix,
    metrics: [{ ...figure, statsKey, getValue: getSeconds, total: getMeanOfDates }],
    rows: [
      {
        ...figure,
        getValue: (record) => getSeconds(record) || undefined,
        total: weightedAverageTotal<RecordOf<Result>>(({ count }) => count),
      },
    ],
  };
}
