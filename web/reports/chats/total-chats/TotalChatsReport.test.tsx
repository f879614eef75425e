/*
 * Tests the total chats report and its chart card in a browser. Most tests render the whole report
 * through renderReport with a query string, while the last renders the card alone with two
 * handmade results. The shared locators are looked up again on each use, which is why they can be
 * defined before anything is rendered.
 */
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { sleep } from "@/foundation/async/promise-utils";
import { unwrap } from "@/foundation/http/api-client";
import { createReportCall } from "@/services/reports/create-report-call";
import type { TotalChatsResult } from "@/services/reports/reports.types";
import { openWorkspace, renderScreen, sandbox, Teammate } from "@/testing/render-screen";
import { ReportName } from "../../report-names";
import { TotalChatsChartCard } from "./TotalChatsChartCard";
import { TotalChatsReport } from "./TotalChatsReport";

/**
 * Counts back from today, so the ranges in the URL stay recent whenever the tests run.
 */
const daysAgo = (days: number) => Temporal.Now.plainDateISO().subtract({ days }).toString();
const renderReport = (search = "") => renderScreen(<TotalChatsReport />, { at: `/reports/total-chats?${search}` });
const card = page.getByRole("region", { name: "Total chats" });
const target = card.getByRole("group", { name: "Target" });
const tooltip = page.getByRole("tooltip");

/**
 * The button showing the target opens the editor. The keys go to whatever has focus, so the editor
 * has to take it on opening.
 */
async function typeTarget(text: string) {
  await target.getByRole("button", { name: /^≥/ }).click();
  await userEvent.keyboard(`${text}{Enter}`);
}

test("a target typed over a monthly chart is saved per day, and a refused one waits for the next edit", async () => {
  await renderReport(`from=${daysAgo(200)}&to=${daysAgo(0)}`);
  await expect.element(page.getByTestId("31days-warning")).toBeVisible();
  // The letter has to be ignored: 3000 a month is saved as 100 a day, which the payload below
  // confirms.
  await typeTarget("3a000");
  await expect.element(page.getByText("Target saved.")).toBeVisible();
  // Read after the success message, when the request has surely been made. Comparing the whole
  // list also proves that only one save was sent.
  const saves = (await sandbox.getLog()).filter(({ name }) => name.endsWith("set_target"));
  expect(saves.map(({ payload }) => payload)).toEqual([{ metric: "total_chats", target: 100 }]);

  // From here on saving fails. The target must go back to the 3,000 saved before, not keep the
  // refused 60.
  await sandbox.setFaults({ fail: [{ match: "set_target", status: 500 }] });
  await typeTarget("60");
  await expect.element(page.getByText("Failed to save target.")).toBeVisible();
  await expect.element(target).toHaveTextContent("≥ 3,000");
  // The refused text isn't lost: opening the editor again brings back the 60.
  await target.getByRole("button", { name: /^≥/ }).click();
  await expect.element(target.getByRole("textbox")).toHaveValue("60");
});

test("a colleague's target is replaced only once the user knows of it", async () => {
  await renderReport();
  // Waits for the target to load, so that the page holds the old value when the next call changes
  // it.
  await expect.element(target).toHaveTextContent("≥");
  // Goes straight to the service and past the page, which therefore doesn't learn of the new
  // target, just as with a colleague's change.
  await unwrap(createReportCall("targets/set_target")({ metric: "total_chats", target: 50 }));
  await typeTarget("600");
  await expect.element(page.getByText(/^This has been changed/)).toBeVisible();
  await expect.element(target).toHaveTextContent("≥ 50");
  // The first attempt only brought up the colleague's 50. With that on screen, the same 600 is
  // accepted.
  await typeTarget("600");
  await expect.element(page.getByText("Target saved.")).toBeVisible();
});

test("a plain agent sees the target, but can't edit it", async () => {
  await openWorkspace({ as: Teammate.Agent });
  await renderReport();
  // Waiting for the target first gives the next check its meaning; before loading, the button
  // would be missing for everyone.
  await expect.element(target).toHaveTextContent("≥");
  await expect.element(target.getByRole("button")).not.toBeInTheDocument();
});

test("filters that match nothing can be cleared from the empty state", async () => {
  await renderReport("keyword=xyzzy");
  const heatMap = page.getByRole("region", { name: "Heatmap" });
  await expect.element(heatMap.getByRole("button", { name: "Export CSV" })).toBeDisabled();
  await expect.element(card.getByRole("group", { name: "Best" })).not.toBeInTheDocument();
  await card.getByRole("button", { name: "Clear filters" }).click();
  // The slider is the chart itself, so its appearance shows that there are figures again.
  await expect.element(card.getByRole("slider")).toBeVisible();
});

test("feature flags that arrive after the figures don't replace the chart", async () => {
  // Kept so that the stub can still pass every request on; only the one for the flags is held
  // back, by a second.
  const send = globalThis.fetch;
  vi.stubGlobal("fetch", async (url: string, init?: RequestInit) => {
    if (url.includes("features/zidevaz")) await sleep(1000);
    return send(url, init);
  });
  await renderReport();
  await expect.element(card.getByRole("slider")).toBeVisible();
  // Holds the DOM element itself, because a locator would also find a replacement. If the chart
  // were mounted anew, this element would no longer be connected.
  const chart = card.getByRole("slider").element();
  await expect.element(page.getByRole("region", { name: "First message source" })).toBeVisible();
  expect(chart.isConnected).toBe(true);
  vi.unstubAllGlobals();
});

test("hours are a line without links, and the heat map is walked with the arrow keys", async () => {
  await renderReport("distribution=hourly");
  await expect.element(card.getByTestId("line")).toBeInTheDocument();
  await card.getByRole("slider").hover();
  await expect.element(tooltip).toHaveTextContent(/Total chats?$/);

  // Takes the pointer off the chart before the keyboard is used on the heat map.
  await card.getByRole("heading").hover();
  // Focus starts on the export button, so a single Tab enters the heat map, and two steps down
  // lead to the hour from 2 to 3 AM.
  page.getByRole("region", { name: "Heatmap" }).getByRole("button", { name: "Export CSV" }).element().focus();
  await userEvent.keyboard("{Tab}{ArrowDown}{ArrowDown}");
  // \s also matches the narrow no-break space that some browsers put before AM.
  await expect.element(page.getByText(/2:00\sAM - 3:00\sAM/)).toBeVisible();
});

/**
 * Makes a result of two days for one group. With a target of at least 5, totals of 1 and 4 both
 * miss it, while 9 and 5 both reach it. The anomaly is on the second day only.
 */
function createResult(team: number, totals: [number, number]): TotalChatsResult {
  const filters = {
    from: "2025-05-01T00:00:00.000+09:00",
    to: "2025-05-02T23:59:59.999+09:00",
    groups: { values: [team] },
  };
  return {
    request: { distribution: "day", timezone: "Asia/Tokyo", filters },
    records: { "2025-05-01": { total: totals[0], continuous: 0 }, "2025-05-02": { total: totals[1], continuous: 0 } },
    total: totals[0] + totals[1],
    targets: { total_chats: { value: 5, operator: "gte" } },
    stats: { anomalies: { total: { "2025-05-02": { rel_value: -12.4, direction: "negative" } } }, trend: {} },
  };
}

test("compared series have their own tooltips, links and highlights", async () => {
  await renderScreen(
    <TotalChatsChartCard
      data={[createResult(1, [1, 4]), createResult(2, [9, 5])]}
      isFetching={false}
      countName={{ one: "Total chat", other: "Total chats" }}
      reportName={ReportName.TotalChats}
      tooltip={null}
      exportFilenamePrefix="total_chats"
      targetMetricKey="total_chats"
    />,
  );
  await card.getByRole("group", { name: "Best" }).hover();
  const getOpacities = () =>
    page
      .getByTestId("bar")
      .elements()
      .map((bar) => getComputedStyle(bar).opacity);
  // The bars come series by series, as 1, 4, 9 and 5, so the best one is the third and the others
  // are dimmed.
  await expect.poll(getOpacities).toEqual(["0.25", "0.25", "1", "0.25"]);

  card.getByRole("slider").element().focus();
  // Home leads to the first day of the first series, whose 1 is the lowest of the four totals.
  await userEvent.keyboard("{Home}");
  await expect.element(tooltip).toHaveTextContent(/Worst result1 Total chat\b/);
  await userEvent.keyboard("{ArrowRight}");
  await expect.element(tooltip).toHaveTextContent("2 May 2025Anomaly detected, below target4 12% vs average");
  // Up moves to the other series on the same day. Its 5 is on target, where the 4 was below.
  await userEvent.keyboard("{ArrowUp}");
  await expect.element(tooltip).toHaveTextContent("2 May 2025On target5 Total chats");
  const link = new URL(
    tooltip.getByRole("link", { name: "View chats" }).element().getAttribute("href") ?? "",
    location.href,
  );
  // The link covers just the pointed day, in the request's time zone, and the group of the second
  // series alone.
  expect(Object.fromEntries(link.searchParams)).toEqual({
    datetime_from: "2025-05-02T00:00:00.000+09:00",
    datetime_to: "2025-05-02T23:59:59.999+09:00",
    "group[]": "2",
  });
});
