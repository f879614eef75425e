/*
 * Follows sales figures through grouping, currency, CSV export and campaign filters, then checks
 * that one refused report leaves its neighbour usable. It is a single test on seeded history, and
 * each part opens its own URL, so the parts share only the page and the sandbox data.
 */
import { readFile } from "node:fs/promises";
import { expect, test } from "./support/test";

test("sales are grouped, converted and exported, and a campaign's link opens its own figures", async ({
  agentPage: page,
  sandbox,
}) => {
  test.slow();
  await sandbox.reset({ history: true });
  await page.goto("reports/ecommerce?currency=EUR");
  // The short address leads to the all-sales report and has to keep the currency on the way.
  await expect(page).toHaveURL(/ecommerce\/all-sales\?currency=EUR/);
  await expect(page.getByRole("button", { name: /^Total value\s*€/ })).toHaveAttribute("aria-pressed", "true");
  await page.getByRole("button", { name: /^Total orders/ }).click();
  await expect(page.getByRole("group", { name: "Target" })).toContainText("≥ 4");

  await page.getByRole("button", { name: /^Group by/ }).click();
  await page.getByRole("menu").getByText("Agent type").click();
  const groups = page.getByRole("region", { name: "Sales by agent type" });
  const value = await groups.getByRole("row", { name: "AI Agent" }).getByText(/^€/).innerText();
  // The wait starts before the click and is awaited later, otherwise the download event could be
  // missed.
  const download = page.waitForEvent("download");
  await groups.getByRole("button", { name: "Export CSV" }).click();
  const csv = await readFile(await (await download).path(), "utf8");
  // The screen shows a formatted amount and the file a plain number: "€1,234.50" loses its sign
  // and comma, and Number turns "1234.50" into 1234.5.
  expect(csv).toContain(`"AI Agent","${Number(value.replace(/[€,]/g, ""))}"`);

  await page.goto("reports/engagement/campaign-conversion?greeting_mode=any&greeting=1");
  const rows = page.getByRole("region", { name: "Campaigns", exact: true }).getByRole("row");
  await expect(rows).toHaveCount(2);
  await page.getByRole("button", { name: /^Interaction/ }).click();
  await page.getByRole("menu").getByText("Phone call").click();
  await page.keyboard.press("Escape");
  await expect(page.getByRole("button", { name: /^Conversion rate\s*0%/ })).toBeVisible();
  await page.getByRole("button", { name: "Clear All" }).click();
  await expect(page).not.toHaveURL(/interaction_type|greeting/);
  // Two rows matched under the campaign filter, so a third one shows that clearing widened the
  // list.
  await expect(rows.nth(2)).toBeVisible();

  // This fault is not cleared, so the sales conversion report has to load while the other is still
  // refused.
  await sandbox.setFaults({ fail: [{ match: "ai_agent_sales", status: 403 }] });
  await page.goto("reports/ecommerce/ai-agent-sales");
  await expect(page.getByRole("heading", { name: "This view didn’t load right" })).toBeVisible();
  await page.getByRole("link", { name: "Sales conversion" }).click();
  await expect(page.getByRole("region", { name: "No chat" })).toContainText(/\d sales from/);
});
