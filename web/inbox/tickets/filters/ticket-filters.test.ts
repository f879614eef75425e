/*
 * Tests the path of filters from the URL to `TicketFilters` and back, the parameter changes made
 * by setting a filter, and the comparison with a saved view. Further tests cover named periods,
 * option groups and the texts of dates and summaries. Filters are mostly stated as query strings
 * and read through `parse`, so these tests depend on the parser as well.
 */
import { expect, test, vi } from "vitest";
import { getLanguageOptions, groupTagsByTeam } from "./chips/chip-options";
import { describeDateCondition, toDateCondition } from "./date-condition";
import { resolvePeriods } from "./named-periods";
import { hasSameConditions, parseTicketFilters } from "./parse-ticket-filters";
import { buildAppliedFilterSummary, getSelectedTicketFilters } from "./ticket-conditions";
import { TicketFilterId } from "./ticket-filter-keys";
import { applyParamChanges, getFilterChanges, writeFiltersToSearchParams } from "./write-ticket-filters";

const parse = (query: string) => parseTicketFilters(new URLSearchParams(query));

// Invalid parts are dropped singly: `status=open,foo` keeps `open`. `any` and `none` displace
// other ratings, and `hasTags=false` displaces tag IDs. A named period such as `today` is accepted
// only as the lower bound and removes the upper one.
test.each([
  ["page=abc&order=up&sortBy=createdAt&status=foo&hasTags=true&silo=spam&createdDateFrom=soon", {}],
  ["createdDateFrom=2026-02-30&createdDateTo=2026-03-05", { createdDateTo: "2026-03-05" }],
  ["page=3&status=open,foo", { page: 3, status: ["open"] }],
  ["rate=good,any", { rate: ["any"] }],
  ["rate=none,bad", { rate: ["none"] }],
  ["rate=good,bad", { rate: ["good", "bad"] }],
  ["priority=20,5,-10,0", { priority: [20, -10, 0] }],
  ["hasTags=false&tagIDs=a,b&hasAssignee=false", { hasTags: false, hasAssignee: false }],
  ["follower=,a,&lastMessageFrom=-3D", { follower: ["a"], lastMessageFrom: "-3D" }],
  ["updatedDateFrom=yesterday&createdDateFrom=tomorrow", { updatedDateFrom: "yesterday" }],
  ["createdDateFrom=today&createdDateTo=2026-03-05&updatedDateTo=today", { createdDateFrom: "today" }],
  ['assignment={"team":{"ID":"t"}}', {}],
  ["assignment=null", {}],
  [
    'assignment={"team":{"ID":"MY_TEAMS"},"agent":{"ID":["a"]}}',
    { assignment: { team: { ID: "MY_TEAMS" }, agent: { ID: ["a"] } } },
  ],
])("%s is read as %j, and written back unchanged", (query, filters) => {
  expect(parse(query)).toEqual(filters);
  // Compares the filters after a second reading, not the query texts, since dropped values make
  // those differ.
  expect(parseTicketFilters(writeFiltersToSearchParams(parse(query)))).toEqual(filters);
});

test("an assignment that isn't JSON is logged and dropped", () => {
  // Keeps the expected warning out of the test output and lets it be counted.
  const warn = vi.spyOn(console, "warn").mockImplementation(() => undefined);
  const params = new URLSearchParams("assignment={&status=open&hasAssignee=false&createdDateTo=2026-01-01");
  // The assignment condition stems from `hasAssignee=false`. The malformed parameter adds neither
  // a team nor a teammate.
  expect(getSelectedTicketFilters(params)).toEqual(["assignment", "creation-date", "status"]);
  expect(warn).toHaveBeenCalledOnce();
});

const myTeams = { team: { ID: "MY_TEAMS" } } as const;

// Each case holds the URL before, the arguments of `getFilterChanges` and the URL after. A new
// condition resets the page, and a date condition replaces both bounds, so `createdDateTo=b` goes
// when only `from` is given. The fourth argument is the current assignment, whose other part is
// kept.
test.each<[string, Parameters<typeof getFilterChanges>, string]>([
  ["page=2&query=a", ["status", ["open", "pending"]], "query=a&status=open,pending"],
  ["hasTags=false", ["tagIDs", ["a"]], "tagIDs=a"],
  ["tagIDs=a", ["hasTags", false], "hasTags=false"],
  ["createdDateFrom=a&createdDateTo=b", ["creation-date", { from: "-3D" }], "createdDateFrom=-3D"],
  ["assignment=x", ["assignment", { team: { ID: [] } }, "team", myTeams], ""],
  [
    "",
    ["assignment", { agent: { ID: ["a"] } }, "agent", myTeams],
    'assignment={"team":{"ID":"MY_TEAMS"},"agent":{"ID":["a"]}}',
  ],
])("in %j, setting %j gives %j", (before, change, after) => {
  const params = applyParamChanges(new URLSearchParams(before), getFilterChanges(...change));
  // `URLSearchParams` percent-encodes commas, quotes and braces, which the table shows plain.
  expect(decodeURIComponent(params.toString())).toBe(after);
});

test("a view is modified by its conditions, not by their order, the sorting or the search", () => {
  const saved = { ...parse("status=open,pending"), silo: "tickets" as const };
  // Only the saved side has a silo, so a missing one must count as equal to `tickets`.
  expect(hasSameConditions(saved, parse("status=pending,open&order=asc&query=a"))).toBe(true);
  expect(hasSameConditions(saved, parse("status=open"))).toBe(false);
});

/**
 * `Date` counts months from 0, so 2 is March and `day(9)` is noon on March 9 in local time.
 */
const day = (date: number) => new Date(2026, 2, date, 12);

test("a named period means other days each day", () => {
  const filters = parse("createdDateFrom=yesterday&lastMessageFrom=last_month&updatedDateFrom=-3D");
  // Seen from March 1, `yesterday` is February 28 and fills both bounds, as `last_month` does with
  // the whole of February. The relative `-3D` stays as written.
  expect(resolvePeriods(filters, Temporal.PlainDate.from("2026-03-01"))).toEqual({
    createdDateFrom: "2026-02-28T00:00:00.000Z",
    createdDateTo: "2026-02-28T23:59:59.999Z",
    lastMessageFrom: "2026-02-01T00:00:00.000Z",
    lastMessageTo: "2026-02-28T23:59:59.999Z",
    updatedDateFrom: "-3D",
  });
  expect(resolvePeriods(filters, Temporal.PlainDate.from("2026-03-02")).createdDateFrom).toMatch("2026-03-01");
});

test.each([
  [{ from: "-1H" }, "Created in last 1 hour"],
  [{ from: "-3D" }, "Created in last 3 days"],
  [{ from: "last_7_days" }, "Created: Last 7 days"],
  [toDateCondition({ from: day(9), to: day(9) }), "Mar 9, 2026"],
  [{ from: day(2).toISOString() }, undefined],
])("the date condition %j reads %j", (condition, label) => {
  expect(describeDateCondition(TicketFilterId.CreationDate, condition)?.label).toBe(label);
});

test("tags and languages are grouped under their headers", () => {
  const tags = [
    { ID: "1", name: "lost", teamID: "gone" },
    { ID: "2", name: "refund", teamID: "t" },
    { ID: "3", name: "vip" },
  ];
  // The expected order isn't that of the input: tags without a team come first, then those whose
  // team has no record.
  expect(groupTagsByTeam(tags, [{ ID: "t", name: "Billing" }]).map(({ name }) => name)).toEqual([
    "ALL TEAMS",
    "vip",
    "UNKNOWN TEAM",
    "lost",
    "BILLING",
    "refund",
  ]);
  const names = (detected: string[]) => getLanguageOptions({ de: "German" }, detected).map(({ name }) => name);
  // `xx` isn't among the available languages, so its code is all there is to show.
  expect(names(["xx"])).toEqual(["Not detected", "DETECTED", "(XX)", "OTHER LANGUAGES", "German (DE)"]);
  expect(names([])).not.toContain("DETECTED");
});

test("a view's summary names its values and leaves out what can't be named", () => {
  const filters = parse(
    'tagIDs=1,2&language=de&createdDateFrom=2026-01-01&assignment={"team":{"ID":"MY_TEAMS"},"agent":{"ID":["gone"]}}',
  );
  // The teammate is absent because `gone` has no record, and the creation date because a lone
  // exact date has no text. Tag `2` and language `de` fall back to their keys.
  expect(buildAppliedFilterSummary(filters, {}, [{ ID: "1", name: "vip: gold" }], [], [])).toEqual([
    { filter: "team", values: ["My Teams"] },
    { filter: "tag", values: ["vip: gold", "2"] },
    { filter: "language", values: ["de (DE)"] },
  ]);
});
