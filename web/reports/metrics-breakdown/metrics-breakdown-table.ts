/*
 * Flattens a breakdown result into rows for the table and the CSV, and derives the report link of
 * a row. Figures arrive as separate cells, joined to their rows by row id and period start. They
 * are formatted once, while the table is built, so the screen and the file show the same text.
 * Labels and date ranges are computed from the period key, which is the date of the period's first
 * day.
 */
import { uniq } from "es-toolkit";
import { csvFromMatrix } from "@/foundation/files/csv";
import type { DateRange } from "@/foundation/format/date-range";
import type {
  BreakdownMetricRow,
  BreakdownPeriod,
  MetricsBreakdownResult,
} from "@/services/reports/metrics-breakdown.types";
import { formatFigure } from "../cards/breakdown/breakdown-rows";
import { formatRecordDate } from "../charts/record-dates";
import { earlier, toRangePatch } from "../filters/date-ranges";
import { writeFilterParams } from "../filters/filter-params";
import { formatDateRangeLabel } from "../report-dates";
import { getReportPath } from "../report-names";
import { BREAKDOWN_METRICS } from "./breakdown-metrics";

export interface MetricsBreakdownRow {
  id: string;
  labelType: "header" | "subheader" | "cell";
  label: string;
  /** The rest is for cells only. */
  metric?: string;
  filters?: BreakdownMetricRow["filters"];
  /** Formatted, by period key. */
  values?: Record<string, string>;
}

export interface MetricsBreakdownTableData {
  period: BreakdownPeriod;
  /** Each period's first day, the latest first. */
  periodKeys: string[];
  rows: MetricsBreakdownRow[];
}

/**
 * The full span with both ends included. For the month of 2025-03-01, adding one month gives 1
 * April and taking off a day gives 31 March.
 */
function getPeriodRange(key: string, period: BreakdownPeriod): DateRange {
  const from = Temporal.PlainDate.from(key);
  return { from, to: from.add({ [`${period}s`]: 1 }).subtract({ days: 1 }) };
}

/** The days that a period's figures count. One that is still running ends today. */
export function getCountedRange(key: string, period: BreakdownPeriod, today: Temporal.PlainDate): DateRange {
  const { from, to } = getPeriodRange(key, period);
  // The month of 2025-03-01 ends on 20 March when seen that day, and on the 31st from April on.
  return { from, to: earlier(to, today) };
}

export function formatBreakdownPeriodLabel(key: string, period: BreakdownPeriod): string {
  if (period !== "week") return formatRecordDate(key, period, { withYear: true });
  const { from, to } = getPeriodRange(key, period);
  const label = formatDateRangeLabel(from, to);
  // The range label names the years only when they differ, so a shared one is added here: "3–9
  // Mar" becomes "3–9 Mar 2025".
  return from.year === to.year ? `${label} ${to.year}` : label;
}

/** `getName` turns the id of a teammate or a team into its subheader. */
export function buildMetricsBreakdownTable(
  { groups, cells }: MetricsBreakdownResult,
  period: BreakdownPeriod,
  getName: (id: string) => string,
): MetricsBreakdownTableData {
  // `uniq` keeps the order of first appearance, so the latest period comes first only if the
  // periods first appear in the cells from oldest to latest.
  const periodKeys = uniq(cells.map(({ periodStart }) => periodStart)).reverse();
  // If two cells share an id and a period, the later one wins.
  const figures = new Map(cells.map(({ id, periodStart, value }) => [`${id}-${periodStart}`, value]));
  function toCellRow({ id, order, metric, filters }: BreakdownMetricRow, label: string): MetricsBreakdownRow {
    // A period without a cell gives undefined, which reads as "–" just like a null value.
    const format = (key: string) => formatFigure(figures.get(`${id}-${key}`), BREAKDOWN_METRICS[metric] ?? {});
    const values = Object.fromEntries(periodKeys.map((key) => [key, format(key)]));
    // Figures are looked up by the plain id, while the row's own id adds the order, so two rows
    // that share an id but not an order stay apart.
    return { id: `${id}-${order}`, labelType: "cell", label, metric, filters, values };
  }
  // A group is either a list of rows that bring their own labels, or lists keyed by teammate or
  // team id, whose rows are named after their metric. `Object.entries` puts ids that are whole
  // numbers first, in ascending order.
  const rows = Object.entries(groups).flatMap(([group, content]): MetricsBreakdownRow[] => [
    { id: `header:${group}`, labelType: "header", label: group },
    ...(Array.isArray(content)
      ? content.map((row) => toCellRow(row, row.label))
      : Object.entries(content).flatMap(([id, own]): MetricsBreakdownRow[] => [
          { id: `subheader:${group}:${id}`, labelType: "subheader", label: getName(id) },
          ...own.map((row) => toCellRow(row, BREAKDOWN_METRICS[row.metric]?.label ?? row.metric)),
        ])),
  ]);
  return { period, periodKeys, rows };
}

/**
 * Rows without values get empty fields, so each line has as many columns as the heading.
 */
export const buildMetricsBreakdownCsv = ({ period, periodKeys, rows }: MetricsBreakdownTableData): string =>
  csvFromMatrix([
    ["Metric", ...periodKeys.map((key) => formatBreakdownPeriodLabel(key, period))],
    ...rows.map(({ label, values }) => [label, ...periodKeys.map((key) => values?.[key] ?? "")]),
  ]);

/** The report of a row's metric, narrowed to what the row counts. */
export function getRowReportLink({ metric = "", filters = {} }: MetricsBreakdownRow, range?: DateRange) {
  const report = BREAKDOWN_METRICS[metric]?.report;
  if (!report) return undefined;
  // Without a range the spread adds nothing, and the link carries no dates.
  const params = writeFilterParams(new URLSearchParams(), {
    ...(range && toRangePatch(range)),
    automationLevel: filters.automation,
    agent: filters.agents && { value: filters.agents.values },
    team: filters.groups && { value: filters.groups.values.map(String) },
  });
  return `${getReportPath(report)}?${params}`;
}
