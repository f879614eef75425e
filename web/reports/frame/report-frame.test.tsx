/*
 * Runs reports made by `createReportRoute` in a browser and checks them from the outside: chips,
 * URL, analytics, queries and error screens. `renderReport` mounts one route whose small default
 * body runs the total chats query and prints the decoded search, so a test can change a filter and
 * compare the text. Sandbox faults are set before rendering, because the query starts with the
 * page.
 */
import { useLocation } from "react-router";
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { totalChatsQuery } from "@/services/reports/total-chats.get";
import { recordAnalytics } from "@/testing/record-analytics";
import { openWorkspace, renderScreen, routeOf, sandbox } from "@/testing/render-screen";
import { ConvertToCurrencySelect } from "../filters/bar/ConvertToCurrencySelect";
import { CHAT_REPORT_FILTERS } from "../filters/definitions/chat-report-filters";
import { SaleTimingWithAllFilter } from "../filters/definitions/choice-filters";
import { useTotalChatsFilters } from "../filters/report-filters-hooks";
import { buildChatReportQueries } from "../query/chat-report-queries";
import { ReportName } from "../report-names";
import { createReportRoute } from "./create-report-route";

function Body() {
  const [filters] = useTotalChatsFilters();
  const { search } = useLocation();
  // `throwOnError` hands a failed query to the route's error boundary, which the tests of failures
  // need. The fixed zone matches the one the overnight test takes its date from.
  totalChatsQuery.useQuery(buildChatReportQueries(filters, "UTC"), { throwOnError: true });
  return <p data-testid="search">{decodeURIComponent(search)}</p>;
}

function renderReport(search: string, options?: Partial<Parameters<typeof createReportRoute>[0]>) {
  // The test's options are spread last and replace the defaults. `Component` is taken out because
  // `routeOf` gets it as `default`, beside the handle, loader and error boundary.
  const { Component, ...module } = createReportRoute({
    name: ReportName.TotalChats,
    title: "Total chats",
    description: "",
    useFilters: useTotalChatsFilters,
    availableFilters: CHAT_REPORT_FILTERS,
    Body,
    ...options,
  });
  const path = "/reports/total-chats";
  return renderScreen([routeOf(path, { ...module, default: Component })], { at: path + search });
}

const chip = (name: string) => page.getByRole("group", { name, exact: true });
/**
 * Polls because the URL may follow a click with a delay; until the body is there the text is
 * undefined and the poll goes on.
 */
const expectSearch = (search: string) =>
  expect.poll(() => page.getByTestId("search").query()?.textContent).toBe(search);

async function addFilter(name: string) {
  await page.getByTestId("filters-picker").click();
  await page.getByRole("menuitemcheckbox", { name, exact: true }).click();
}

test("a chip without a value stays only until its popover closes", async () => {
  await renderReport("");
  await addFilter("Country");
  await page.getByPlaceholder("Search").fill("Norway");
  await page.getByRole("option", { name: "Norway" }).click();
  await expectSearch("?country_mode=any&country=NO");
  // Choosing the same option again takes it off, and `country_mode` leaves the URL with the last
  // value.
  await page.getByPlaceholder("Search").fill("Norway");
  await page.getByRole("option", { name: "Norway" }).click();
  await expectSearch("");
  await expect.element(chip("Country")).toBeVisible();
  await userEvent.keyboard("{Escape}");
  await expect.element(chip("Country")).not.toBeInTheDocument();
});

test("an assignment and teammates replace each other, and analytics describe the filters after each change", async () => {
  await renderReport("?agent=gone@example.com", { distributionSwitch: "daily-hourly-switched" });
  const getEvents = recordAnalytics();
  await expect.element(chip("Teammate")).toHaveTextContent("gone@example.com");
  await addFilter("Assignment");
  await page.getByText("Unassigned").click();
  await expectSearch("?assignment=unassigned");
  await expect.element(chip("Teammate")).not.toBeInTheDocument();
  await chip("Distribution").click();
  await page.getByText("Hourly").click();
  // `toMatchObject` compares the length of an array too, so the switch to hourly must not count as
  // a filter change. The teammate that the assignment replaced is gone from the list.
  expect(getEvents("reportsFiltersApplied")).toMatchObject([{ filters_applied: ["date", "assignment"] }]);
  expect(getEvents("reportsDailyHourlySwitched")).toMatchObject([
    { report_name: "total_chats", reports_period: "hourly" },
  ]);
  await addFilter("Teammate");
  await page.getByRole("option").first().click();
  await expect.element(chip("Assignment")).not.toBeInTheDocument();
  await expect.element(page.getByTestId("search")).not.toHaveTextContent("assignment");
});

test("the newest of a tag and Tagged wins, and the operator outlasts Tagged", async () => {
  await renderReport("?tag_mode=all&tag=a&tag=b");
  await chip("Tag").click();
  await page.getByRole("option", { name: "Tagged", exact: true }).click();
  await expectSearch("?tag_mode=exists");
  // `nth` counts from 0, so this is the third option. `all` comes back although `exists` had
  // replaced it in the URL, and the pattern admits a single tag.
  await page.getByRole("option").nth(2).click();
  await expect.element(page.getByTestId("search")).toHaveTextContent(/^\?tag_mode=all&tag=[^&]+$/);
});

test("a report that stays open overnight moves on with the day", async () => {
  await renderReport("");
  const today = Temporal.Now.plainDateISO("UTC");
  const readLastDay = async () => JSON.stringify((await sandbox.getPayloads("total_chats")).at(-1));
  // The closing quote is left out, so a time may follow the date.
  await expect.poll(readLastDay).toContain(`"to":"${today}`);
  const now = vi.spyOn(Temporal.Now, "plainDateISO").mockReturnValue(today.add({ days: 1 }));
  // The clock is already a day ahead when the event makes the page look at the date again.
  document.dispatchEvent(new Event("visibilitychange"));
  await expect.poll(readLastDay).toContain(`"to":"${today.add({ days: 1 })}`);
  now.mockRestore();
});

test("a single definition is always shown, without a menu", async () => {
  await renderReport("?sale_timing=after_chat&currency=CHF", {
    availableFilters: [SaleTimingWithAllFilter],
    staticFiltersRight: <ConvertToCurrencySelect />,
  });
  await chip("Sale timing").click();
  await page.getByText("All", { exact: true }).click();
  // All is stored as no param, and the currency stays untouched.
  await expectSearch("?currency=CHF");
  await expect.element(chip("Sale timing")).toHaveTextContent("All");
  await expect.element(page.getByTestId("filters-picker")).not.toBeInTheDocument();
});

test("teammates that can't be listed are shown by their ids", async () => {
  await openWorkspace();
  await sandbox.setFaults({ fail: [{ match: "list_agents", status: 400 }] });
  await renderReport("?agent=tom@example.com");
  await expect.element(chip("Teammate")).toHaveTextContent("tom@example.com");
});

// Of these cases only a standard report with a 403 offers to request access; the generic kind
// answers the same status with a reload.
test.each([
  ["standard", 403, "Request access"],
  ["standard", 400, "Reload"],
  ["generic", 403, "Reload"],
] as const)("a %s report that fails with %i offers %s", async (errorKind, status, name) => {
  await openWorkspace();
  await sandbox.setFaults({ fail: [{ match: "total_chats", status }] });
  await renderReport("", { errorKind });
  await expect.element(page.getByRole("button", { name })).toBeVisible();
});

test("a preset keeps a comparison that hasn't rendered yet", async () => {
  await renderReport("?from=2024-03-11&to=2024-03-17", { dateCompareEnabled: true });
  await chip("Date range").click();
  const comparison = page.getByRole("checkbox", { name: "Compare to" });
  await expect.element(comparison).toBeVisible();
  // Native clicks and microtask turns leave React no task to render in, so the preset is clicked
  // while the page still shows the state without a comparison. Locator clicks could give it that
  // time.
  for (const control of [comparison, page.getByRole("option", { name: "Last 30 days" })]) {
    (control.element() as HTMLElement).click();
    // The router takes the change within microtasks, while React renders it in a later task.
    for (let turn = 0; turn < 100; turn++) await Promise.resolve();
  }
  await expect.element(chip("Date range")).toHaveTextContent("Last 30 days vs");
});
