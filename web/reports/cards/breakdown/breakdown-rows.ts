import { sumBy, uniq } from "es-toolkit";
import type { ReactNode } from "react";
import { buildCsv } from "@/foundation/files/csv";
import { toPlainDateString } from "@/foundation/format/date.convert";
import { formatAverageDuration } from "@/foundation/format/format-duration";
import { formatMoney } from "@/foundation/format/format-money";
import { formatPercentage } from "@/foundation/format/format-percentage";
import { formatNumber, isFiniteNumber } from "@/foundation/format/numbers";
import type { ReportResult } from "@/services/reports/reports.types";
import { recordValue } from "../../charts/plot/axis";
import { getRecordKeys, isHourly } from "../../charts/record-dates";

export type Figure = number | null | undefined;

/** The figures of one record of a result. */
export type RecordOf<Result extends ReportResult<unknown>> = Result["records"][string];

export interface FigureFormat {
  units?: "numbers" | "duration" | "money" | "percentage" | "percent";
  /** Replaces the format of `units`, except on axes and in changes. */
  format?: (value: number) => string;
  currency?: string;
  percentageOptions?: { isRatio?: boolean; decimals?: number; clamp?: boolean };
}

/** One metric of a breakdown. */
export interface BreakdownRow<Result extends ReportResult<unknown>> extends FigureFormat {
  label: string;
  /** Replaces the label in the table. */
  heading?: ReactNode;
  /** The header of its CSV column. */
  exportLabel: string;
  getValue: (record: RecordOf<Result>) => Figure;
  /** The value in the CSV file, where it differs from the shown one. */
  getExportValue?: (record: RecordOf<Result>) => Figure | string;
  /** `sumTotal`, `weightedAverageTotal(…)`, or a function that reads the result's summary. */
  total: (
    records: RecordOf<Result>[],
    row: { getValue: (record: RecordOf<Result>) => Figure },
    result: Result,
  ) => Figure;
  /** What the total is. By default a sum, or the average of a rate. */
  totalLabel?: "Average" | "Median";
  /** Where the figure of the record `at` leads. */
  getLink?: (at: string, result: Result) => string;
  /** Lower is better. */
  invertedTrend?: boolean;
}

export function sumTotal<Figures>(records: Figures[], row: { getValue: (record: Figures) => Figure }): number {
  return sumBy(records, (record) => recordValue(row.getValue(record)));
}

export function weightedAverageTotal<Figures>(getWeight: (record: Figures) => Figure) {
  return (records: Figures[], row: { getValue: (record: Figures) => Figure }): number | undefined => {
    const counted = records.filter((record) => isFiniteNumber(row.getValue(record)));
    const weights = sumTotal(counted, { getValue: getWeight });
    const sum = sumBy(counted, (record) => recordValue(row.getValue(record)) * recordValue(getWeight(record)));
    return weights > 0 ? sum / weights : undefined;
  };
}

export const readRecord = <Result extends ReportResult<unknown>>(result: Result, at: string) =>
  result.records[at] as RecordOf<Result>;

/** The header of the totals, which are of several kinds where a table mixes counts and rates. */
export function getTotalLabel(rows: (FigureFormat & { totalLabel?: string })[]): string {
  const isRate = ({ units }: FigureFormat) => units === "percentage" || units === "percent";
  const [label = "Total", ...others] = uniq(rows.map((row) => row.totalLabel ?? (isRate(row) ? "Average" : "Total")));
  return others.length > 0 ? "Overall" : label;
}

export function getRowTotals<Result extends ReportResult<unknown>>(
  rows: BreakdownRow<Result>[],
  result: Result,
): Figure[] {
  const records = Object.values(result.records) as RecordOf<Result>[];
  return rows.map((row) => row.total(records, row, result));
}

/** A figure in full, where the axes and badges abbreviate it. */
export function formatFigure(value: Figure, { units, format, currency, percentageOptions }: FigureFormat): string {
  if (!isFiniteNumber(value)) return "–";
  if (format) return format(value);
  if (units === "duration") return formatAverageDuration(value);
  if (units === "money") return formatMoney(value, currency);
  if (units === "percentage") return formatPercentage(value, "–", percentageOptions);
  if (units === "percent") return formatPercentage(value, "–", { isRatio: false, clamp: false, ...percentageOptions });
  return formatNumber(value, { maximumFractionDigits: 2 });
}

export function buildBreakdownCsv<Result extends ReportResult<unknown>>(result: Result, rows: BreakdownRow<Result>[]) {
  const headers = [isHourly(result.request.distribution) ? "hour" : "date", ...rows.map((row) => row.exportLabel)];
  const lines = getRecordKeys(result).map((at) => [
    at,
    ...rows.map((row) => (row.getExportValue ?? row.getValue)(readRecord(result, at))),
  ]);
  return buildCsv(
    lines,
    headers.map((plainHeader, key) => ({ key, plainHeader })),
  );
}

/** The first and last calendar date of a request. A ticket report's `to` is the start of the day after. */
export function getRequestDays({ filters, timezone }: ReportResult<unknown>["request"]) {
  return {
    from: toPlainDateString(Date.parse(filters.from), timezone),
    to: toPlainDateString(Date.parse(filters.to) - 1, timezone),
  };
}

export function getExportFilename(prefix: string, { request }: Pick<ReportResult<unknown>, "request">): string {
  const { from, to } = getRequestDays(request);
  return `${[prefix, from, to].filter(Boolean).join("_")}.csv`;
}
