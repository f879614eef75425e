/*
 * Lets the sandbox's stores expire before the page loads, reconnects through the alert, and checks
 * that it turns into a confirmation that no longer offers to reconnect.
 */
import { expect, test } from "./support/test";

test("reconnects a store whose connection has expired", async ({ agentPage: page, sandbox }) => {
  await sandbox.expireStores();
  await page.goto("customers/contacts");
  await page.getByRole("button", { name: "Reconnect Shopify" }).click();
  await page.getByRole("button", { name: "Allow" }).click();
  await expect(page.getByText("Store reconnected")).toBeVisible();
  await expect(page.getByRole("button", { name: "Close alert" })).toBeVisible();
  await expect(page.getByRole("button", { name: "Reconnect Shopify" })).toHaveCount(0);
});
