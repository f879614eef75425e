/*
 * Checks the figures of the ticket reports without rendering a page: table order and cell texts,
 * teammate names, query ranges, chart joins and the transfer matrix. The table tests go through
 * `listRows`, which follows the steps of the real card, so they cover reading, naming and sorting
 * together. The directory and the request are shared by the tests and not changed by them.
 */
import { expect, test } from "vitest";
import { sortItems } from "@/design-system/table/sort-items";
import type { NewTicketsResult } from "@/services/reports/reports.types";
import type { AssigneeResult, HandlingTimeResult, TicketCount } from "@/services/reports/ticket-reports.types";
import { buildBreakdownCsv, getRowTotals } from "../cards/breakdown/breakdown-rows";
import type { ReportDirectory } from "../directories/report-directory";
import { getHandlingTimeMetrics, HANDLING_TIME_TABLE } from "./handling-time/handling-time-figures";
import { buildNewTicketsQueries, getSourceMetrics } from "./new-tickets/new-tickets-figures";
import { RESOLUTION_TIME_TABLE } from "./resolution-time/resolution-time-figures";
import { RESPONSE_TIME_TABLE } from "./response-time/response-time-figures";
import { SATISFACTION_TABLE } from "./satisfaction/satisfaction-figures";
import { joinByDate, RESOLVED_TABLE } from "./solved-and-closed/solved-and-closed-figures";
import type { AssigneeTable } from "./tables/AssigneeCards";
import { toAssigneeRows } from "./tables/assignee-rows";
import { buildTransferMatrix, listTopRoutes } from "./transfers/transfer-routes";

/**
 * Each team is named by its id in upper case, so "a" reads A. An id outside a to g, such as
 * "gone", reads "Removed team".
 */
const directory: ReportDirectory = {
  teams: [..."abcdefg"].map((id) => ({ id, name: id.toUpperCase() })),
  teammates: [{ id: "1", account_id: "1", email: "tom@example.com", name: "Tom", roles: [], groups: [] }],
};
const request = { distribution: "day", timezone: "UTC", filters: { from: "", to: "" } } as const;

/** The rows per team in their initial order, each as its name and text cells. */
function listRows<Data, Figures extends object>(table: AssigneeTable<Data, Figures>, data: Data): string[] {
  const columns = table.getColumns("team");
  const rows = toAssigneeRows("team", table.getFigures(data), directory);
  // Cells that render an element are dropped, as only strings can be compared here. That is why
  // the rows of the resolved table end before their bold overall figure.
  return sortItems<(typeof rows)[number]>(rows, columns, table.initialSort).map((row) =>
    [row.name, ...columns.map(({ renderCell }) => renderCell?.(row))]
      .filter((cell) => typeof cell === "string")
      .join(" | "),
  );
}

test("the best team comes first, equal ones by name, and those without tickets last", () => {
  const times = { averageSecondsToAssignment: 10, averageSecondsToResponse: 20, count: 1 };
  // C and the removed team have equal figures, so the name decides between them, though "gone"
  // comes first in the records.
  expect(listRows(RESPONSE_TIME_TABLE, [{ records: { a: null, gone: times, c: times } }])).toEqual([
    "C | 10s | 20s | 30s",
    "Removed team | 10s | 20s | 30s",
    "A | - | - | -",
  ]);
  // C has 2 good of 3 ratings. B has ratings but no good one and reads 0%, which ranks above A,
  // where there is nothing to divide.
  expect(listRows(SATISFACTION_TABLE, [{ records: { a: {}, b: { neutral: 2 }, c: { good: 2, bad: 1 } } }])).toEqual([
    "C | 66.7% | 2 | 0 | 1",
    "B | 0% | 0 | 2 | 0",
    "A | - | 0 | 0 | 0",
  ]);
  const created = { averageSecondsFromCreation: 50, countFromCreation: 1 };
  const assigned = { ...created, averageSecondsFromAssignment: 40, countFromAssignment: 1 };
  expect(listRows(RESOLUTION_TIME_TABLE, [{ records: { a: created, b: assigned } }])).toEqual([
    "B | 50s | 40s",
    "A | 50s | -",
  ]);
  // B's last cell is the sum 5 + 0 + 7. A has an open time but no count, and reads as empty
  // throughout.
  expect(listRows(HANDLING_TIME_TABLE, [{ records: { a: { open: 1 }, b: { open: 5, onhold: 7, count: 1 } } }])).toEqual(
    ["B | 5s | 0s | 7s | 12s", "A | - | - | - | -"],
  );
  // The first result holds the solved tickets, the second the closed ones.
  const resolved: AssigneeResult<TicketCount>[] = [
    { records: { a: { count: 2 } } },
    { records: { a: { count: 1 }, b: { count: 4 } } },
  ];
  // B leads with 4 overall against A's 2 + 1 = 3, although A solved more.
  expect(listRows(RESOLVED_TABLE, resolved)).toEqual(["B | 0 | 4", "A | 2 | 1"]);
});

// A teammate is found by id or by email, and the row keeps the key it was asked for. The key
// "null" stands for tickets without an assignee.
test.each([
  ["1", "Tom", "tom@example.com"],
  ["tom@example.com", "Tom", "tom@example.com"],
  ["2", "Removed teammate", "2"],
  ["null", "Unassigned", " "],
])("the teammate key %s reads %s", (id, name, email) => {
  expect(toAssigneeRows("teammate", [[id, {}]], directory)).toMatchObject([{ id, name, email }]);
});

test("the heat map stays on the last 7 days and follows the other filters", () => {
  const timezone = "Pacific/Auckland";
  // Taken in the time zone that the queries get, since the machine's own date may be a day behind.
  const today = Temporal.Now.plainDateISO(timezone);
  // This range ends 20 days ago, so it shares no day with the heat map's, and a range copied from
  // the filters would show.
  const filters = {
    from: { value: today.subtract({ days: 80 }) },
    to: { value: today.subtract({ days: 20 }) },
    team: { value: ["a"] },
  };
  const { chart, heatMap } = buildNewTicketsQueries({ filters, timezone });
  expect(chart).toMatchObject([{ distribution: "day", include_targets: true, include_stats: true }]);
  expect(heatMap).toMatchObject([{ distribution: "hour", filters: { groups: { values: ["a"] } } }]);
  // Today and the six days before it make seven; the range ends on tomorrow's date, so that today
  // is included.
  expect([heatMap[0]?.filters.from.slice(0, 10), heatMap[0]?.filters.to.slice(0, 10)]).toEqual(
    [today.subtract({ days: 6 }), today.add({ days: 1 })].map(String),
  );
});

test("the sources are the license's and those with tickets, and a missing count is 0", () => {
  const result: NewTicketsResult = { request, records: { "2026-03-01": { newTickets: 3, api: 1, email: 2 } } };
  // Chat is in the license but has no count, so it reads 0. Api isn't in the license but has a
  // ticket, so it still gets a column.
  expect(buildBreakdownCsv(result, getSourceMetrics(result, ["chat", "email"]))).toBe(
    '"date","email","chat","api"\r\n"2026-03-01","2","0","1"',
  );
});

test("handling time totals are the period's medians, and a day without tickets is empty", () => {
  const records = {
    "2026-03-01": { open: 60, pending: 0, onhold: 9, count: 2 },
    "2026-03-02": { open: 60, pending: 5, onhold: 5, count: 0 },
  };
  // The median of 70 differs from both days' 60, so a total worked out from the days would fail
  // the test.
  const metrics = getHandlingTimeMetrics({ open: 70, pending: 0, onhold: 9 });
  expect(getRowTotals<HandlingTimeResult>(metrics, { request, records })).toEqual([70, undefined, 9]);
  // A pending time of 0 is empty on the first day. On the second the count of 0 empties
  // everything, even the times that are there.
  expect(Object.values(records).map((record) => metrics.map(({ getValue }) => getValue(record)))).toEqual([
    [60, undefined, 9],
    [undefined, undefined, undefined],
  ]);
});

test("solved and closed tickets join into one chart with the trends of both", () => {
  // The metric becomes the key of the trend, so the two results carry different keys and the join
  // has to keep both.
  const toResult = (count: number, metric: string) => ({
    request,
    records: { "2026-03-01": { count } },
    stats: { anomalies: {}, trend: { [metric]: { values: {} } } },
  });
  expect(joinByDate([toResult(2, "tickets_solved"), toResult(5, "tickets_closed")])).toMatchObject([
    {
      records: { "2026-03-01": { solved: 2, closed: 5 } },
      stats: { trend: { tickets_solved: {}, tickets_closed: {} } },
    },
  ]);
});

test("the matrix keeps the five busiest teams, in name order", () => {
  const routes = [
    { from: "g", to: "f", count: 9, tickets: 8 },
    { from: "e", to: "d", count: 5 },
    // Counted once, this ties with A and B, which come first by name.
    { from: "c", to: "c", count: 3 },
    { from: "b", to: "a", count: 3 },
    { from: "g", to: "g", count: 1 },
    { from: "a", to: "g", count: -4 },
  ];
  const { teams, ...matrix } = buildTransferMatrix(routes, directory.teams);
  // G has 9 + 1 = 10, F has 9, E and D have 5 each. A, B and C tie at 3, and A takes the fifth
  // place by name. The route with -4 doesn't count, or A would drop out.
  expect(teams.map(({ name }) => name).join("")).toBe("ADEFG");
  // B's route to A is absent because B isn't among the five teams, so the smallest value is the 1
  // within G.
  expect(matrix).toEqual({
    counts: { g: { f: 9, g: 1 }, e: { d: 5 } },
    tickets: { g: { f: 8 } },
    hasTransfers: true,
    minValue: 1,
    maxValue: 9,
  });
  // The list isn't bound to the five teams of the matrix, so B and C appear here. Equal counts are
  // ordered by name.
  expect(listTopRoutes(routes, directory.teams).map(({ label }) => label)).toEqual([
    "G → F",
    "E → D",
    "B → A",
    "Within C",
    "Within G",
  ]);
  // The last route alone has a negative count, which leaves nothing to show.
  expect(buildTransferMatrix(routes.slice(-1), [])).toMatchObject({ hasTransfers: false, minValue: 0, maxValue: 0 });
});
