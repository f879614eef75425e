/*
 * Checks the period labels, the end of a running week and the CSV made from a built table. The
 * last test chains the builder and the export, so it covers row order, column order, number
 * formats and fallbacks together.
 */
import { expect, test } from "vitest";
import {
  buildMetricsBreakdownCsv,
  buildMetricsBreakdownTable,
  formatBreakdownPeriodLabel,
  getCountedRange,
} from "./metrics-breakdown-table";

test.each([
  ["2025-03-03", "day", "3 Mar 2025"],
  ["2025-03-01", "month", "Mar 2025"],
  ["2025-03-03", "week", "3–9 Mar 2025"],
  ["2025-03-28", "week", "28 Mar–3 Apr 2025"],
  ["2025-12-29", "week", "29 Dec 2025 – 4 Jan 2026"],
] as const)("%s as a %s reads %s", (key, period, label) => {
  expect(formatBreakdownPeriodLabel(key, period)).toBe(label);
});

// On 8 March the week that began on the 3rd is still running, so it ends that day. By the 20th it
// is over and keeps its own last day, the 9th.
test.each([
  ["2025-03-03", "2025-03-08", "2025-03-08"],
  ["2025-03-03", "2025-03-20", "2025-03-09"],
])("the week of %s counts on %s until %s", (key, today, to) => {
  expect(String(getCountedRange(key, "week", Temporal.PlainDate.from(today)).to)).toBe(to);
});

test("the file has the table's rows, the latest period first, and no name runs as a formula", () => {
  const row = (id: string, metric: string) => ({ id, metric, order: 0, label: "Own", groupLabel: "", filters: {} });
  const table = buildMetricsBreakdownTable(
    {
      groups: { Times: [row("a", "chat-duration")], Teams: { 7: [row("b", "csat"), row("c", "novel")] } },
      cells: [
        { id: "a", periodStart: "2025-03-01", value: 90 },
        { id: "b", periodStart: "2025-03-01", value: null },
        { id: "b", periodStart: "2025-04-01", value: 87 },
      ],
    },
    "month",
    (id) => `=Team ${id}`,
  );
  // Quotes are stripped first, so the comparison doesn't depend on which fields are quoted.
  expect(buildMetricsBreakdownCsv(table).replaceAll('"', "").split("\r\n")).toEqual([
    "Metric,Apr 2025,Mar 2025",
    "Times,,",
    "Own,–,1m 30s",
    "Teams,,",
    "'=Team 7,,",
    "CSAT,87%,–",
    "novel,–,–",
  ]);
});
