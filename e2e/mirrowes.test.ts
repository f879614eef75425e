/*
 * Makes a bot in a builder that runs in a frame, switches it on in the list of the page around it,
 * and expects the builder to know about that when the bot is opened again.
 */
import { expect, test } from "./support/test";

test("a bot made in the hosted builder is listed, and goes online", async ({ agentPage: page }) => {
  await page.goto("team/mirrowes");
  await page.getByRole("button", { name: "New mirrowe" }).click();
  const builder = page.frameLocator('iframe[title="Mirrowe"]');
  await builder.getByLabel("Name").fill("Moving house");
  await builder.getByRole("button", { name: "Create story" }).click();
  await expect(page).toHaveURL(/\/team\/mirrowes\/dashboard\/\w+$/);
  await builder.getByRole("button", { name: "Back to the list" }).click();

  const row = page.getByRole("row", { name: "Moving house" });
  await expect(row).toBeVisible();
  // A click right after the rows have moved would do nothing.
  await page.waitForTimeout(400);
  // Forcing the click skips Playwright's own wait for a steady target, hence the pause before.
  await row.getByRole("switch").click({ force: true });
  await expect(row).toContainText("Online");
  await row.getByText("Moving house").click();
  await expect(builder.getByText("Live chat: on")).toBeVisible();
});
