/*
 * Checks the totals, their heading, the CSV text and the file name of a breakdown, using a small
 * daily result in Warsaw time.
 */
import { expect, test } from "vitest";
import type { ReportResult } from "@/services/reports/reports.types";
import {
  type BreakdownRow,
  buildBreakdownCsv,
  getExportFilename,
  getRowTotals,
  getTotalLabel,
  sumTotal,
  weightedAverageTotal,
} from "./breakdown-rows";

type Result = ReportResult<{ count: number; seconds?: number }>;

/**
 * By default the range ends in the last millisecond of 7 May.
 */
const createResult = (records: Result["records"], to = "2025-05-07T23:59:59.999+02:00"): Result => ({
  request: { distribution: "day", timezone: "Europe/Warsaw", filters: { from: "2025-05-01T00:00:00.000+02:00", to } },
  records,
});

const duration: BreakdownRow<Result> = {
  label: "Duration",
  exportLabel: "=minutes",
  getValue: ({ seconds }) => seconds,
  // `seconds &&` passes a missing value on, where a division alone would give NaN.
  getExportValue: ({ seconds }) => seconds && seconds / 60,
  total: weightedAverageTotal(({ count }) => count),
};
/**
 * The days are out of order on purpose, and the last has a weight but no duration.
 */
const result = createResult({
  "2025-05-02": { count: 1, seconds: 180 },
  "2025-05-01": { count: 2, seconds: 60 },
  "2025-05-03": { count: 7 },
});

test("totals skip records without a value", () => {
  // (1 × 180 + 2 × 60) / 3 = 100, and 180 + 60 = 240. Counting the weight of 7 would give 30.
  expect(getRowTotals([duration, { ...duration, total: sumTotal }], result)).toEqual([100, 240]);
  // The weights add up to 0, so there is no average.
  expect(getRowTotals([duration], createResult({ "2025-05-01": { count: 0, seconds: 5 } }))).toEqual([undefined]);
});

test.each([
  ["Total", [{}, { units: "money" }]],
  ["Average", [{ units: "percent" }, { units: "duration", totalLabel: "Average" }]],
  ["Overall", [{}, { units: "percentage" }]],
] as const)("the totals are headed %s", (label, rows) => expect(getTotalLabel([...rows])).toBe(label));

test("the CSV file is chronological, has the export values and no formula", () => {
  // The apostrophe keeps a spreadsheet from reading the header as a formula. The day without a
  // duration ends in an empty field.
  expect(buildBreakdownCsv(result, [duration]).split("\r\n")).toEqual([
    `"date","'=minutes"`,
    `"2025-05-01","1"`,
    `"2025-05-02","3"`,
    `"2025-05-03",`,
  ]);
});

test.each(["2025-05-07T23:59:59.999+02:00", "2025-05-08T00:00:00.000+02:00"])(
  "a range up to %s is named after 7 May",
  (to) => {
    // One millisecond is taken off `to`, so midnight on 8 May still falls on 7 May.
    expect(getExportFilename("chat_duration", createResult({}, to))).toBe("chat_duration_2025-05-01_2025-05-07.csv");
  },
);
