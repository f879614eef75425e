/*
 * Tests the next sending date for each period and a file format outside the options.
 */
import { Temporal } from "temporal-polyfill";
import { expect, test } from "vitest";
import { getFileFormatKey, getFileFormatLabel, getNextReportDate } from "./export-options";

// 2025-06-02 is a Monday, so the weekly report moves on by 8 - 1 = 7 days instead of naming today.
test.each([
  ["daily", "2025-12-31", "2026-01-01"],
  ["weekly", "2025-06-01", "2025-06-02"],
  ["weekly", "2025-06-02", "2025-06-09"],
  ["monthly", "2025-01-31", "2025-02-01"],
] as const)("a %s report is next sent, seen from %s, on %s", (period, today, next) => {
  expect(getNextReportDate(period, Temporal.PlainDate.from(today)).toString()).toBe(next);
});

test("a file with another delimiter keeps its label, but matches no option", () => {
  const file = { format: "csv", encoding: "utf-8", delimiter: ";" };
  expect([getFileFormatLabel(file), getFileFormatKey(file)]).toEqual(["CSV (UTF-8)", ""]);
});
