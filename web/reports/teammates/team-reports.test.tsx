/*
 * Tests the two teammate reports in a browser against a sandbox, and the day timeline on its own.
 * The reports are opened by path, with filters in the query string as a link would carry them.
 * Roles, workspace history and faults are set before a report is opened, so that its first load
 * already meets them.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { page } from "vitest/browser";
import { openWorkspace, renderScreen, routeOf, sandbox, Teammate } from "@/testing/render-screen";
import { DayTimeline } from "./activity/DayTimeline";
import * as activity from "./activity/teammate-activity.route";
import * as performance from "./performance/teammate-performance.route";

const daysAgo = (days: number) => Temporal.Now.plainDateISO().subtract({ days }).toString();
/**
 * Both ends count, hence the minus one: 30 days run from 29 days ago until today.
 */
const lastDays = (days: number) => `from=${daysAgo(days - 1)}&to=${daysAgo(0)}`;
const button = (name: string | RegExp) => page.getByRole("button", { name, exact: true });
const countRequests = async (path: string) => (await sandbox.getLog()).filter(({ name }) => name.endsWith(path)).length;

/**
 * The first report is where the permission test expects a plain agent to end up, so it needs a
 * route too.
 */
const routes = [
  { path: "reports", element: <p>First report</p> },
  routeOf("reports/teammate-performance", performance),
  routeOf("reports/teammate-activity", activity),
];
const open = (path: string) => renderScreen(routes, { at: `/reports/${path}` });

test.each(["teammate-performance", "teammate-activity"])("a plain agent can't open %s", async (path) => {
  await openWorkspace({ as: Teammate.Agent });
  await open(path);
  await expect.element(page.getByText("First report")).toBeVisible();
});

test("a period without chats has no averages, and dashes in the table", async () => {
  await open(`teammate-performance?from=2020-01-01&to=2020-01-02&agent=${Teammate.Agent}`);
  await expect.element(page.getByRole("group", { name: "Chat satisfaction" })).toHaveTextContent("N/A");
  await expect.element(page.getByRole("group", { name: "First response time" })).toHaveTextContent("N/A");
  await expect.element(page.getByRole("group", { name: "Total Chats" })).toHaveTextContent("0");
  // One teammate times ten metrics. Total chats is a dash here as well, although its tile shows 0.
  expect(page.getByRole("cell", { name: "-", exact: true }).elements()).toHaveLength(10);
});

test("activity hides idle teammates, finds one by e-mail address, and refreshes", async () => {
  await open("teammate-activity");
  await expect.element(page.getByText("No matching teammates found")).toBeVisible();
  await expect.element(button("Export CSV")).toBeDisabled();
  await button("Clear search").click();
  // The leading space and the capitals check that the search overlooks both.
  await page.getByPlaceholder("Search teammates").fill(` ${Teammate.Agent.toUpperCase()}`);
  await expect.poll(() => page.getByRole("row").elements()).toHaveLength(2);

  await button("Refresh").click();
  // One request from opening the report and one from the button.
  await expect.poll(() => countRequests("teammate_activity")).toBe(2);
  await button("Last refresh just now, auto refresh off").click();
  // Has to come before auto refresh is switched on, so that its interval is created on the fake
  // clock. Other timers stay real.
  vi.useFakeTimers({ toFake: ["setInterval", "clearInterval"] });
  // Brings the real timers back even if the test fails before its own call to do so.
  onTestFinished(() => void vi.useRealTimers());
  await page.getByText("Auto refresh: 10 min").click();
  await expect.element(button(/auto refresh every 10 min/)).toHaveTextContent("just now · Auto");
  // Passes the whole interval at once, which sets off the third request without a wait of ten
  // minutes.
  vi.advanceTimersByTime(10 * 60_000);
  vi.useRealTimers();
  await expect.poll(() => countRequests("teammate_activity")).toBe(3);
});

// The first span starts two days earlier, yet its label must begin at midnight and count 2 hours.
// Of the short ones, 59 seconds is left out and exactly one minute is kept.
test("a timeline leaves out spans under a minute, and describes only the day's part of a longer one", async () => {
  const at = (time: string) => Date.parse(`2025-03-${time}Z`);
  const span = (type: string, from: string, to: string) => ({ type, start: at(from), end: at(to) });
  await renderScreen(
    <DayTimeline
      timezone="UTC"
      day={{ key: "2025-03-10", start: at("10T00:00:00"), end: at("11T00:00:00") }}
      activity={[
        span("online", "08T22:00:00", "10T02:00:00"),
        span("away", "10T03:00:00", "10T03:00:59"),
        span("away", "10T04:00:00", "10T04:01:00"),
      ]}
    />,
  );
  // Formatted times can have a special space before AM or PM, so each whitespace character becomes
  // a plain one before comparing.
  const readLabels = () =>
    page
      .getByRole("button", { name: /accepting chats/i })
      .elements()
      .map(({ ariaLabel }) => ariaLabel?.replace(/\s/g, " "));
  await expect
    .poll(readLabels)
    .toEqual([
      "Accepting chats, 10 Mar 2025, 12:00 AM - 2:00 AM, 2h 0m",
      "Not accepting chats, 10 Mar 2025, 4:00 AM - 4:01 AM, 1m",
    ]);
});

test.each(["teammate-performance", "teammate-activity"])(
  "%s shows ids and working hours when the teammates can't be listed",
  async (path) => {
    await openWorkspace({ history: true });
    // With this request failing there are no names to show, so the row below is found by the
    // teammate's id.
    await sandbox.setFaults({ fail: [{ match: "list_agents", status: 400 }] });
    await open(`${path}?${lastDays(30)}`);
    // Three digits before the "h" mean that at least 100 hours of the 30 days were counted.
    await expect.element(page.getByRole("row", { name: Teammate.Agent })).toHaveTextContent(/\d{3}h \d+m/);
  },
  60_000,
);
