/*
 * Creates a routing rule for a country, drags it above the others with single mouse actions, and
 * checks its place again after a reload, which shows that the order was stored.
 */
import { expect, test } from "./support/test";

test("a website rule is created, dragged to the top, and is still there after a reload", async ({
  agentPage: page,
}) => {
  await page.goto("settings/routing/chat-routing");
  await page.getByRole("link", { name: "New rule" }).click();
  await page.getByLabel("Rule name").fill("Austria");
  await page.getByRole("button", { name: "Add condition" }).click();
  await page.getByRole("menuitem", { name: "Location" }).click();
  await page.getByRole("combobox", { name: "Country 1" }).click();
  await page.keyboard.type("Austri");
  await page.getByRole("option", { name: "Austria" }).click();
  await page.getByRole("button", { name: "Create rule" }).click();

  const rows = page.getByRole("row");
  await rows.filter({ hasText: "Austria" }).getByRole("button", { name: "Drag to change priority" }).hover();
  const top = await rows.nth(1).boundingBox();
  await page.mouse.down();
  // Ten steps in between let the page see a drag under way and not one jump. The target lies 20
  // pixels inside the row that was on top.
  await page.mouse.move((top?.x ?? 0) + 20, (top?.y ?? 0) + 20, { steps: 10 });
  await page.mouse.up();
  // Reloading before this message could cut off the request that saves the order.
  await expect(page.getByText("Rule priority changed.")).toBeVisible();

  await page.reload();
  await expect(rows.nth(1)).toContainText("Austria");
});
