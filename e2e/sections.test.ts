/*
 * Checks that a section opened by its bare address leads to the list that was last visited in it.
 * Each step is a full page load, so the place has to outlive the page that noted it.
 */
import { expect, test } from "./support/test";

test("the inbox opens at the list where the agent left it", async ({ agentPage: page }) => {
  for (const url of ["inbox", "inbox/"]) {
    await page.goto("inbox/chats/queued");
    await expect(page.getByRole("heading", { name: "Queued" }).first()).toBeVisible();
    await page.goto(url);
    await expect(page).toHaveURL(/\/app\/inbox\/chats\/queued$/);
  }
});

test("the customers open at their last list, and not at a campaign that was only looked at", async ({
  agentPage: page,
}) => {
  await page.goto("customers/campaigns/custom");
  await expect(page.getByRole("button", { name: "New campaign" })).toBeVisible();
  // This address lies below the same section, so it would become the remembered one if every visit
  // counted.
  await page.goto("customers/campaigns/add?templateId=welcome-from-ads");
  await expect(page.getByRole("heading", { name: "Follow up on an ad click", level: 1 })).toBeVisible();
  await page.goto("customers");
  await expect(page).toHaveURL(/\/app\/customers\/campaigns\/custom$/);
});
