/*
 * Checks the reported week for Monday, Sunday and Saturday week starts, for a today that itself
 * begins a week, and for an invalid language tag, which falls back to Monday.
 */
import { expect, test } from "vitest";
import { lastFullWeekReportRequest } from "./last-full-week";

test.each([
  ["2026-12-23", "de-DE", "2026-12-14", "2026-12-20"],
  ["2026-12-23", "en-US", "2026-12-13", "2026-12-19"],
  ["2026-12-26", "ar-EG", "2026-12-19", "2026-12-25"],
  ["2026-12-21", "not a language", "2026-12-14", "2026-12-20"],
])("on %s in %s the last full week is %s to %s", (today, language, from, to) => {
  const [range] = lastFullWeekReportRequest("Europe/Oslo", Temporal.PlainDate.from(today), language).data_ranges;
  expect(range).toMatchObject({ from: `${from}T00:00:00.000+01:00`, to: `${to}T23:59:59.999+01:00` });
});
