/*
 * Pins down the pure calculations behind the charts: axis tops and ticks, thinning, the labels and
 * time bounds of records, archive links and the heat map's layout. No chart is rendered. Most
 * cases are tables of input and expected output, and the expected times carry explicit offsets so
 * that changes of clocks are checked as well.
 */
import { describe, expect, test, vi } from "vitest";
import * as dates from "@/foundation/format/date.convert";
import { buildChatArchiveLink } from "@/foundation/paths/chat-archive-link";
import type { ReportDistribution } from "@/services/reports/reports.types";
import { EMPTY_CELL_COLOR, HEAT_MAP_PALETTE, layOutHeatMap, toHeatMapPoints } from "./heat-map/heat-map-data";
import {
  conversionAxisDecimals,
  conversionAxisMax,
  ensureAxisRange,
  everyNth,
  extendToEdges,
  integerTicks,
  largestStackTotal,
  limitTicks,
  niceAxisMax,
  nicePercentAxisMax,
  thinPoints,
} from "./plot/axis";
import { formatRecordDate, getArchiveFilters, getBucketBounds } from "./record-dates";

describe("axes", () => {
  // A value that already sits on a round step still moves up, so 100 gives 200 while 999 gives
  // 1000. NaN is treated like 0.
  test.each([
    [0, 0],
    [Number.NaN, 0],
    [3, 10],
    [37, 40],
    [100, 200],
    [999, 1000],
    [1000, 2000],
    [12_345, 20_000],
  ])("a largest value of %d gives the top %d", (value, top) => expect(niceAxisMax(value)).toBe(top));

  // Unlike the general axis, 100 stays at 100 here. Only a larger value such as 101 opens the next
  // step, 200.
  test("percentages end at 100, unless one is larger", () => {
    expect([37, 99, 100, 101].map(nicePercentAxisMax)).toEqual([40, 100, 100, 200]);
  });

  // NaN and null add nothing, so the total is 3 + 4 + 5. With no series the top would be 0, and
  // `ensureAxisRange` widens that to 10.
  test("a stack adds its series up, and an empty axis still has a range", () => {
    const series = [3, 4, 5, Number.NaN, null].map((value) => ({ records: [{ label: "", value, data: {} }] }));
    expect(largestStackTotal(series)).toBe(12);
    expect(ensureAxisRange(0, niceAxisMax(largestStackTotal([])))).toBe(10);
  });

  // The count is an aim and not a limit: 0 to 12 aiming at 2 gives four ticks. Aiming at 12
  // between 0 and 7 stops at eight, since steps can't go below 1. A range without extent has no
  // ticks.
  test.each([
    [0, 0, 2, undefined],
    [0, 12, 2, [0, 4, 8, 12]],
    [2, 7, 2, [2, 3, 4, 5, 6, 7]],
    [0, 7, 12, [0, 1, 2, 3, 4, 5, 6, 7]],
  ])("the ticks from %d to %d, aiming at %d", (min, max, count, ticks) => {
    expect(integerTicks(min, max, count)).toEqual(ticks);
  });

  // Thirty days in at most 7 labels need a step of 5, because 30 / 7 is rounded up, and that
  // yields six. A limit of 0 means no thinning, whereas `everyNth` itself rejects 0.
  test("labels are thinned evenly", () => {
    const days = Array.from({ length: 30 }, (_, day) => day);
    expect(limitTicks(7, days)).toEqual([0, 5, 10, 15, 20, 25]);
    expect(limitTicks(0, days)).toEqual(days);
    expect(() => everyNth(0, days)).toThrow("everyNth accepts only a finite positive number");
  });

  // Here a whole number such as 12 is its own top, and nothing goes above 100. A top below 1 needs
  // decimals to be readable, hence two for 0.4.
  test.each([
    [0, 1, 1],
    [37, 40, 1],
    [12, 12, 1],
    [4.2, 5, 1],
    [0.37, 0.4, 2],
    [250, 100, 1],
  ])("a conversion of %d gives the top %d with %d decimals", (value, top, decimals) =>
    expect([conversionAxisMax(value), conversionAxisDecimals(top)]).toEqual([top, decimals]),
  );

  // The points lie on y = x + 10, which gives 10 at the left edge and 50 at x = 40. They are
  // passed from right to left on purpose of order: the result still runs from left to right.
  test("a trend reaches both edges, unless it is vertical", () => {
    expect(
      extendToEdges(
        [
          { x: 20, y: 30 },
          { x: 10, y: 20 },
        ],
        40,
      ).map(({ y }) => y),
    ).toEqual([10, 20, 30, 50]);
    // Both points have x = 10, so there is no slope to extend and no edge points are added.
    expect(
      extendToEdges(
        [
          { x: 10, y: 30 },
          { x: 10, y: 20 },
        ],
        40,
      ),
    ).toHaveLength(2);
  });

  // Everything is 5 except the peak at 4001 and the dip at 7003. Taking every 22nd point would
  // miss both, so thinning has to look at values. The bound allows two points for each of the 400
  // columns.
  test("a thinned line keeps its peak and its dip", () => {
    const points = Array.from({ length: 8784 }, (_, x) => ({ x, y: x === 4001 ? 90 : x === 7003 ? 0 : 5 }));
    const thinned = thinPoints(points, 400);
    expect(thinned.length).toBeLessThanOrEqual(800);
    expect(thinned).toEqual(expect.arrayContaining([points[4001], points[7003]]));
  });
});

describe("records", () => {
  // The range starts and ends in the middle of a month, so that buckets at its edges have to be
  // cut.
  const request = (distribution: ReportDistribution) => ({
    distribution,
    timezone: "Europe/Warsaw",
    filters: { from: "2025-02-10T00:00:00.000+01:00", to: "2025-11-20T23:59:59.999+01:00", groups: { values: [3] } },
  });

  // The bounds of 30 March have different offsets, as the clocks change that day. February and the
  // year are cut to the requested range, while March lies inside it and stays whole. A month's key
  // may come with or without a day.
  test.each<[ReportDistribution, string, string, string, string]>([
    ["day", "2025-03-30", "30 Mar 2025", "2025-03-30T00:00:00.000+01:00", "2025-03-30T23:59:59.999+02:00"],
    ["month", "2025-03-01", "Mar 2025", "2025-03-01T00:00:00.000+01:00", "2025-03-31T23:59:59.999+02:00"],
    ["month", "2025-02", "Feb 2025", "2025-02-10T00:00:00.000+01:00", "2025-02-28T23:59:59.999+01:00"],
    ["year", "2025-01-01", "2025", "2025-02-10T00:00:00.000+01:00", "2025-11-20T23:59:59.999+01:00"],
    [
      "day-hours",
      "2025-05-01T12:00:00",
      "1 May 2025, 12 PM",
      "2025-05-01T12:00:00.000+02:00",
      "2025-05-01T12:59:59.999+02:00",
    ],
    // The hour that a change of clocks repeats is one record.
    [
      "day-hours",
      "2025-10-26T02:00:00",
      "26 Oct 2025, 2 AM",
      "2025-10-26T02:00:00.000+02:00",
      "2025-10-26T02:59:59.999+01:00",
    ],
  ])("the %s record %s has its label and its whole bucket", (distribution, at, label, from, to) => {
    expect(formatRecordDate(at, distribution, { withYear: true })).toBe(label);
    expect(getBucketBounds(request(distribution), at)).toEqual({ from, to });
  });

  // The request is in Warsaw time. Plain dates serve only for a day record on a device in the same
  // zone; an hour, or a device elsewhere, needs exact times. The order of the keys is checked too.
  test.each<[string, ReportDistribution, string, string[]]>([
    ["Europe/Warsaw", "day", "2025-05-01", ["groups", "from", "to"]],
    ["Europe/Warsaw", "day-hours", "2025-05-01T14:00:00", ["groups", "dateTimeFrom", "dateTimeTo"]],
    ["America/New_York", "day", "2025-05-01", ["groups", "dateTimeFrom", "dateTimeTo"]],
  ])("on a device in %s, a %s record opens the archive by the right bounds", (zone, distribution, at, keys) => {
    const deviceZone = vi.spyOn(dates, "currentTimeZone").mockReturnValue(zone);
    expect(Object.keys(getArchiveFilters(request(distribution), at))).toEqual(keys);
    deviceZone.mockRestore();
  });

  test("the chats with any tag are those that aren't without one", () => {
    const { filters, ...query } = request("day");
    const link = buildChatArchiveLink({
      filters: getArchiveFilters({ ...query, filters: { ...filters, tags: { exists: true } } }),
    });
    // "Has a tag" is expressed as excluding the untagged chats, so the link must carry both the
    // value and the excluding operator. The base address is there only so that a relative link can
    // be parsed.
    expect(new URL(link, "http://localhost").searchParams.getAll("tag[]")).toEqual(["Not tagged"]);
    expect(link).toContain(encodeURIComponent("op:exclude[]"));
  });
});

test("a heat map drops malformed keys, fills gaps, and scales from its smallest count", () => {
  const records = {
    "2025-05-01T08:00:00Z": 0,
    "2025-05-01T09:00:00+02:00": 3,
    "2025-05-02T09:00:00": 9,
    "2025-13-01T09:00:00": 50,
    total: 62,
  };
  const { rows, minValue, maxValue } = layOutHeatMap(toHeatMapPoints(records, (count) => count));
  // The count of 0 is a valid record but doesn't set the minimum, which is why the scale starts at
  // 3. Month 13 and `total` are dropped, or the maximum would be 62.
  expect([minValue, maxValue]).toEqual([3, 9]);
  // Rows are hours and columns are days, with the hour taken as written whatever its offset. At 8
  // there is a 0 and a filled gap, both in the empty color; at 9 the counts 3 and 9 take the two
  // ends of the palette.
  expect(rows.map((cells) => cells.map(({ color }) => color))).toEqual([
    [EMPTY_CELL_COLOR, EMPTY_CELL_COLOR],
    [HEAT_MAP_PALETTE[0], HEAT_MAP_PALETTE.at(-1)],
  ]);
});
