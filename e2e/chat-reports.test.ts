/*
 * Checks that a figure in a report agrees with the list behind it: a test reads a count from a
 * legend or a chart, follows the link and expects the list to state the same count. `findRecord`
 * leaves the chart at the record that it found, so the next press or the tooltip belongs to that
 * very record. Each test starts from a sandbox that was reset with history.
 */
import type { Locator, Page } from "@playwright/test";
import { expect, test } from "./support/test";

/**
 * A day has 86,400,000 ms, and the first ten characters of the ISO form are the date in UTC.
 */
const daysAgo = (days: number) => new Date(Date.now() - days * 86_400_000).toISOString().slice(0, 10);
/** Three whole weeks, in a time zone that is neither the device's nor UTC. */
const PERIOD = `from=${daysAgo(22)}&to=${daysAgo(2)}&timezone=Asia/Kolkata`;

/**
 * The anchors make the count exact: for 3, neither "Chats 13" nor "Chats 31" would match. The "s"
 * is optional for the sake of "Chat 1".
 */
const expectChats = (page: Page, count: string) =>
  expect(page.getByLabel("Archive list").getByText(new RegExp(`^Chats? ${count}$`))).toBeVisible();

/** Moves along a chart to its first record above 0, and returns that count. */
async function findRecord(chart: Locator): Promise<string> {
  await chart.press("Home");
  // From 22 to 2 days ago there are 21 days, both ends included, so 21 steps are enough for a
  // chart with one record a day.
  for (let step = 0; step < 21; step++) {
    // The count is what follows the last ": ", so "Missed: 4" would give "4". A chart without the
    // attribute counts as "0".
    const count = (await chart.getAttribute("aria-valuetext"))?.split(": ").at(-1) ?? "0";
    if (count !== "0") return count;
    await chart.press("ArrowRight");
  }
  throw new Error("The chart has no record above 0");
}

test.beforeEach(({ sandbox }) => sandbox.reset({ history: true }));

test("the totals and bars of missed, rated and tagged chats lead to exactly their chats", async ({
  agentPage: page,
}) => {
  await page.goto(`reports/missed-chats?${PERIOD}`);
  for (const [section, report] of [
    [undefined, "Missed chats"],
    ["Team performance", "Chat satisfaction"],
    ["Insights", "Tags usage"],
  ] as const) {
    // The first report has no section to open, because the page was loaded in it.
    if (section) await page.getByRole("button", { name: section, exact: true }).click();
    await page.getByRole("link", { name: report }).click();
    await expect(page.getByRole("heading", { level: 1, name: report })).toBeVisible();

    const total = page.getByTestId("chart-legend").getByRole("link").last();
    const count = await total.innerText();
    await total.click();
    await expectChats(page, count);
    await page.goBack();

    const chart = page.getByRole("slider");
    const inBar = await findRecord(chart);
    await chart.press("Enter");
    await expectChats(page, inBar);
    await page.goBack();
  }
});

test("a teammate's cases lead to exactly their chats and their tickets", async ({ agentPage: page }) => {
  await page.goto(`reports/total-cases?${PERIOD}&agent=tom.becker@birchandbloom.example`);
  // A locator looks for its element anew at each use, so `chart` still works after the way to the
  // archive and back.
  const chart = page.getByRole("slider");
  async function follow(metric: "Chat" | "Ticket") {
    await page.getByRole("button", { name: new RegExp(`^${metric}s \\d`) }).click();
    const count = await findRecord(chart);
    await page
      .getByRole("tooltip")
      .getByRole("link", { name: new RegExp(`^${metric}`) })
      .click();
    return count;
  }
  await expectChats(page, await follow("Chat"));
  await page.goBack();
  const tickets = await follow("Ticket");
  await expect(
    page.getByRole("region", { name: "Tickets" }).getByText(new RegExp(`^Tickets? ${tickets}$`)),
  ).toBeVisible();
});
