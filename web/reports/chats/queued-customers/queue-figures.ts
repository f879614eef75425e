/*
 * Defines what the queue report asks for and how it reads the answer: the queries, the waiting
 * time metrics and the customer counts. The two outcomes in `OUTCOMES` generate metrics for both
 * cards, which keeps their labels and colours in step.
 */
import type { QueuedVisitorsRecord, QueuedVisitorsResult } from "@/services/reports/chat-reports.types";
import { StatsMetric } from "@/services/reports/report-metrics";
import { sumTotal, weightedAverageTotal } from "../../cards/breakdown/breakdown-rows";
import type { ChartMetric } from "../../cards/time-series/time-series.types";
import { getSeriesColor } from "../../charts/chart-colors";
import { buildChatReportQueries } from "../../query/chat-report-queries";
import type { QueryFiltersState } from "../../query/report-filters-state";

export interface QueueMetric extends ChartMetric<QueuedVisitorsResult> {
  color: string;
  /** Whether the legend adds its share of all queued customers. */
  hasShare?: boolean;
}

/** The range and the range that it is compared with. */
export const buildQueueQueries = ({ from, to, distribution, team, keyword }: QueryFiltersState, timezone: string) =>
  buildChatReportQueries({ from, to, distribution, keyword, team: { value: team?.value } }, timezone, {
    includeStats: true,
  });

export const getQueued = ({ queued }: QueuedVisitorsRecord) => queued;

/**
 * Each key is both a field of the record and the stem of other names: `left_queue` gives
 * `left_queue_avg`, `left_queue_count` and `left_queue_seconds`. `as const` keeps the keys
 * literal, which `record[key]` needs to type-check.
 */
const OUTCOMES = [
  { key: "entered_chat", label: "Entered the chat", color: getSeriesColor(1) },
  { key: "left_queue", label: "Left the queue", color: getSeriesColor(3) },
] as const;

export const WAITING_TIME_METRICS = OUTCOMES.map(({ key, label, color }): QueueMetric => {
  // Weights by customers, so busy periods count for more: 10 customers at 60 seconds and 30 at 20
  // seconds average 30 seconds, not 40.
  const averagePerCustomer = weightedAverageTotal((record: QueuedVisitorsRecord) => record[key].count);
  return {
    label,
    color,
    exportLabel: `${key}_seconds`,
    statsKey: `${key}_avg`,
    units: "duration",
    invertedTrend: true,
    getValue: (record) => record[key].avg,
    // Falls back to 0 when there is no average to give.
    total: (records, row) => averagePerCustomer(records, row) ?? 0,
    totalLabel: "Average",
  };
});

/**
 * "Queued" comes first and has no share, since it is the whole that the two outcomes are measured
 * against.
 */
export const QUEUED_COUNT_METRICS: QueueMetric[] = [
  {
    label: "Queued",
    color: getSeriesColor(0),
    exportLabel: "queued",
    statsKey: StatsMetric.QueuedCustomersQueuedCount,
    getValue: getQueued,
    total: sumTotal,
  },
  ...OUTCOMES.map(
    ({ key, label, color }): QueueMetric => ({
      label,
      color,
      exportLabel: key,
      statsKey: `${key}_count`,
      hasShare: true,
      getValue: (record) => record[key].count,
      total: sumTotal,
    }),
  ),
];

/** In the breakdown's comparison, fewer customers who wait or leave are a change for the better. */
export const QUEUED_COUNT_ROWS = QUEUED_COUNT_METRICS.map((metric) => ({
  ...metric,
  invertedTrend: metric.exportLabel !== "entered_chat",
}));
