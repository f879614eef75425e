/*
 * Builds the queries and metrics for average chat duration. Values stay in seconds for charts and
 * become minutes only for export, and totals are weighted by the number of chats. The breakdown
 * reuses the metrics under other labels.
 */
import { round } from "es-toolkit";
import type { ChatDurationRecord, ChatDurationResult } from "@/services/reports/chat-reports.types";
import { type BreakdownRow, weightedAverageTotal } from "../../cards/breakdown/breakdown-rows";
import type { ChartMetric } from "../../cards/time-series/time-series.types";
import { buildChatReportQueries } from "../../query/chat-report-queries";
import type { QueryFiltersState } from "../../query/report-filters-state";

export const buildDurationQueries = (state: QueryFiltersState, timezone: string) =>
  buildChatReportQueries(state, timezone, { includeStats: true });

/**
 * Ten chats of 60 seconds and one of 600 average about 109 seconds, not the 330 of a plain mean.
 */
const averagePerChat = weightedAverageTotal(({ count }: ChatDurationRecord) => count);

const duration = (
  key: "duration" | "agents_chatting_duration",
  label: string,
  exportLabel: string,
): ChartMetric<ChatDurationResult> => ({
  label,
  exportLabel,
  statsKey: key,
  units: "duration",
  invertedTrend: true,
  getValue: (record) => record[key],
  // 100 seconds are exported as 1.67 minutes.
  getExportValue: (record) => round(record[key] / 60, 2),
  // There is no average without chats, so the total falls back to 0.
  total: (records, row) => averagePerChat(records, row) ?? 0,
  totalLabel: "Average",
});

export const DURATION_METRICS = [
  duration("duration", "Chat duration", "average_chat_duration_minutes"),
  duration("agents_chatting_duration", "Teammate chatting time", "average_teammate_chatting_time_minutes"),
];

/**
 * Only the label changes, for example to "Avg. chat duration"; a change to a metric therefore
 * reaches its row too.
 */
export const DURATION_ROWS: BreakdownRow<ChatDurationResult>[] = DURATION_METRICS.map((metric) => ({
  ...metric,
  label: `Avg. ${metric.label.toLowerCase()}`,
}));
