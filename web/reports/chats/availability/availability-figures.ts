/*
 * Describes how availability hours and the split of chats by status are queried, totalled,
 * formatted and checked against a target. One metric in hours serves the chart; the breakdown row
 * spreads it and swaps in seconds, so that both end up in the same duration format. The target
 * stays in hours from input to display. The status metrics work on another result, total chats,
 * and derive both parts from its two counts.
 */
import { formatWorkingTime } from "@/foundation/format/format-duration";
import { trimmedFixed } from "@/foundation/format/numbers";
import type { ChatAvailabilityResult } from "@/services/reports/chat-reports.types";
import { StatsMetric, TargetMetric } from "@/services/reports/report-metrics";
import type { TotalChatsResult } from "@/services/reports/reports.types";
import { type BreakdownRow, sumTotal } from "../../cards/breakdown/breakdown-rows";
import type { CardTarget, ChartMetric } from "../../cards/time-series/time-series.types";
import { getSeriesColor } from "../../charts/chart-colors";
import { buildChatReportQueries } from "../../query/chat-report-queries";
import type { QueryFiltersState } from "../../query/report-filters-state";

export const HOURS_PER_DAY = 24;

/** The hours are always counted by day; the distribution in the URL belongs to the chats by status. */
export const buildAvailabilityQueries = (state: QueryFiltersState, timezone: string) =>
  buildChatReportQueries({ ...state, distribution: "daily" }, timezone, { includeStats: true, includeTargets: true });

export const formatHours = (hours: number) => `${trimmedFixed(hours, 2)}h`;

/** Hours come with two decimals, which are no exact number of seconds. */
const toSeconds = (hours: number) => Math.round(hours * 60) * 60;

const HOURS: ChartMetric<ChatAvailabilityResult> = {
  label: "Availability",
  exportLabel: "availability_hours",
  statsKey: StatsMetric.ChatAvailabilityHours,
  getValue: ({ hours }) => hours,
  // Takes the total that comes with the result and ignores the records, unlike the status metrics,
  // which sum theirs.
  total: (_records, _row, { total }) => total,
  format: (hours) => formatWorkingTime(toSeconds(hours)),
};

export const AVAILABILITY_METRICS = [HOURS];

export const AVAILABILITY_ROWS: BreakdownRow<ChatAvailabilityResult>[] = [
  {
    ...HOURS,
    units: "duration",
    format: formatWorkingTime,
    // Must follow the spread to win over the value in hours, since this row's format takes
    // seconds: 7.5 hours become 27,000. The export still uses the hours.
    getValue: ({ hours }) => toSeconds(hours),
    getExportValue: HOURS.getValue,
    total: (_records, _row, { total }) => toSeconds(total),
  },
];

export const AVAILABILITY_TARGET: CardTarget = {
  metric: TargetMetric.ChatAvailability,
  kind: "chat",
  unit: "count",
  editSuffix: "h",
  allowDecimal: true,
  targetFormatValue: formatHours,
  // Exactly 24 passes; undefined means there is no message to show.
  validate: (hours) => (hours > HOURS_PER_DAY ? "The target can't be more than 24 hours a day." : undefined),
};

export const STATUS_METRICS: ChartMetric<TotalChatsResult>[] = [
  {
    label: "Online (accepting chats)",
    tooltipLabel: "Online",
    exportLabel: "online",
    color: getSeriesColor(1),
    // Chats counted as continuous are part of the total, so 10 chats with 4 continuous leave 6
    // here.
    getValue: ({ total, continuous }) => total - continuous,
    total: sumTotal,
  },
  {
    label: "Offline (not accepting chats)",
    tooltipLabel: "Offline",
    exportLabel: "offline",
    color: getSeriesColor(3),
    getValue: ({ continuous }) => continuous,
    total: sumTotal,
    invertedTrend: true,
  },
];
