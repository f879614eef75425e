/*
 * Checks that figures in reports and archives lead to the matching chats, with the browser signed
 * in as an agent. The sandbox is reset with history before each test, so past chats exist to be
 * counted. What one page shows, a count or a customer, is read as text and looked for on the page
 * that follows, so no figures are fixed here.
 */
import { expect, Teammate, test } from "./support/test";

test.beforeEach(({ sandbox }) => sandbox.reset({ history: true }));

/**
 * Steps back in days of 86,400,000 ms and cuts the ISO string to its first ten characters, the UTC
 * date. With 1, half an hour after midnight UTC, it gives the day that has just ended.
 */
const daysAgo = (days: number) => new Date(Date.now() - days * 86_400_000).toISOString().slice(0, 10);

test("a teammate's chats lead to a report with the same total", async ({ agentPage: page }) => {
  await page.goto(`reports/teammate-performance?from=${daysAgo(20)}&to=${daysAgo(1)}`);
  const link = page.getByRole("row", { name: Teammate.Agent }).getByRole("link").first();
  const count = await link.innerText();
  // The wait starts before the click, or a tab that opens quickly could be missed.
  const popup = page.context().waitForEvent("page");
  await link.click();
  const totals = (await popup).getByRole("region", { name: "Total chats", exact: true });
  await expect(totals.getByText(count, { exact: true }).first()).toBeVisible();
});

test("reading a filtered archive leads to the topics, and a topic back to its chats", async ({ agentPage: page }) => {
  await page.goto("inbox/chats/archive?date_range=last_7_days");
  await page.getByRole("button", { name: "Open profile menu" }).click();
  const acceptsChats = page.getByRole("menuitemcheckbox", { name: "Accept chats" });
  await expect(acceptsChats).toBeChecked();
  await acceptsChats.click();
  await expect(acceptsChats).not.toBeChecked();
  await page.keyboard.press("Escape");
  const promo = page.getByRole("button", { name: "See Chat topics" });
  // The button must stay hidden until three chats have been opened. nth counts from zero, so the
  // first match is skipped.
  for (const index of [1, 2, 3]) {
    await expect(promo).toBeHidden();
    await page
      .getByRole("button", { name: /^Chat with/ })
      .nth(index)
      .click();
  }
  await promo.click();

  await page.getByRole("button", { name: /^Delivery status/ }).click();
  await expect(page).toHaveURL(/id=/);
  await page.reload();
  const link = page.getByRole("complementary", { name: "Delivery status" }).getByRole("link").first();
  const customer = await link.innerText();
  await link.click();
  await expect(page).toHaveURL(/inbox\/chats\/archive\/\w+/);
  await expect(page.getByText(customer).first()).toBeVisible();
});
