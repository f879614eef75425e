/*
 * Checks the plain functions behind the usage page: query strings, periods, pivoted rows, summary
 * figures and code tokens. No component is rendered and no request is sent; the tests pass small
 * fixed inputs and compare the results.
 */
import { expect, test } from "vitest";
import { UsageGroup } from "@/services/platform-dashboard/platform-dashboard.types";
import { buildQueryString } from "@/services/platform-dashboard/query-string";
import { getSummaryFigures } from "./ApiUsageSummaryCards";
import { tokenizeCode } from "./tokenize-code";
import { createUsageFilters, listPeriods, toReportParams } from "./usage-filters";
import { pivotUsage } from "./usage-pivot";

const day = (text: string) => Temporal.PlainDate.from(text);

test("a query string repeats lists and leaves out what is unset or blank", () => {
  // Has one case for each rule: a blank inside a list, an empty list, an empty text, undefined and
  // false are all left out, and the space in "a b" becomes a plus.
  const params = { from: "a b", service: ["x", " "], source: [], empty: "", none: undefined, off: false, own: true };
  expect(buildQueryString(params)).toBe("?from=a+b&service=x&own=true");
  expect(buildQueryString({ source: [] })).toBe("");
});

test("a range counts whole days in the viewer's time zone, and a single day by its hours", () => {
  const range = { from: day("2026-03-28"), to: day("2026-03-29") };
  const filters = { ...createUsageFilters(range.to), range };
  // The clocks change within the range.
  expect(toReportParams(filters, "Europe/Warsaw")).toMatchObject({
    from: "2026-03-28T00:00:00.000+01:00",
    to: "2026-03-29T23:59:59.999+02:00",
    time_distribution: "day",
    group_by: ["service"],
  });
  expect(listPeriods(range)).toEqual(["2026-03-28", "2026-03-29"]);
  // The same day at both ends switches the list and the distribution to hours together. The two
  // have to agree, or the listed periods wouldn't match the dates in the report.
  const single = { from: range.to, to: range.to };
  expect(listPeriods(single)).toHaveLength(24);
  expect(toReportParams({ ...filters, range: single }, "UTC").time_distribution).toBe("hour");
});

test("rows go by their total, but statuses in their own order", () => {
  // The totals only come out right when days are added up: reports has 2 and 8, which makes 10 and
  // beats the 9 of chats, though chats leads on the first day listed.
  const report = {
    "2026-03-02": [
      { service: "chats", responseStatus: "failed", usage: 9 } as const,
      { service: "reports", responseStatus: "successful", usage: 2 } as const,
    ],
    "2026-03-01": [{ service: "reports", responseStatus: "successful", usage: 8 } as const],
  };
  const { rows } = pivotUsage(report, UsageGroup.SERVICE, []);
  expect(rows.map(({ name, total }) => [name, total])).toEqual([
    ["reports", 10],
    ["chats", 9],
  ]);
  // Doubled, failed comes to 18 and successful to 4, so sorting by total would put failed first.
  const records = [...report["2026-03-02"], ...report["2026-03-02"]];
  const statuses = pivotUsage({ only: records }, UsageGroup.RESPONSE_STATUS, []);
  expect(statuses.rows.map(({ name }) => name)).toEqual(["successful", "failed"]);
});

test("the summary follows the filter by status", () => {
  const summary = { total_requests: 10, successful_requests: 7 };
  expect(getSummaryFigures(summary, undefined)).toEqual({ total: 10, successful: 7, failed: 3 });
  expect(getSummaryFigures(summary, "failed")).toEqual({ total: 3, successful: 0, failed: 3 });
  // A status that is neither successful nor failed can't be worked out from the two given counts,
  // so the total is NaN rather than a misleading 0.
  expect(getSummaryFigures(summary, "Unknown")).toEqual({ total: Number.NaN, successful: 0, failed: 0 });
});

// The JSON case has an escaped quote inside a key and a string that ends in a colon, which must
// not pass for a key. The curl case has each kind of token that its rules know.
test.each([
  [
    "json",
    '{"a\\"b": [1.5, "x:", null]}',
    ["plain", "key", "plain", "number", "plain", "string", "plain", "literal", "plain"],
  ],
  [
    "curl",
    "curl --request POST https://x.example/a --data '{}'",
    ["keyword", "plain", "flag", "plain", "method", "plain", "url", "plain", "flag", "plain", "string"],
  ],
] as const)("splits %s into tokens without losing anything", (language, code, types) => {
  const tokens = tokenizeCode(code, language);
  expect(tokens.map(({ type }) => type)).toEqual(types);
  expect(tokens.map(({ text }) => text).join("")).toBe(code);
});
