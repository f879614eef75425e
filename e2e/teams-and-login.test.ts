/*
 * Covers teams shared between two signed-in windows, a login rule that shuts out accounts without
 * Google, and the service worker. The first two tests act in one window and look at the result in
 * another, either one that was open all along or one with no session. The last stays in a single
 * page and asks the browser itself for the state of the worker.
 */
import { expect, Teammate, test } from "./support/test";

test("a team made in one window is renamed from another", async ({ agentPage: page, openAs }) => {
  const colleague = await openAs(Teammate.Admin);
  await colleague.goto("settings/teams/ticketing");
  // Waiting for the old count proves that the list was loaded before the new team existed. The
  // colleague can then find Events only through a live update.
  await expect(colleague.getByText("3 teams")).toBeVisible();
  await page.goto("settings/teams/ticketing");
  await page.getByRole("button", { name: "Create team" }).click();
  await page.getByRole("menuitem", { name: "Ticketing team" }).click();
  await page.getByPlaceholder("Enter team name").fill("Events");
  await page.keyboard.press("Enter");
  await page.getByRole("button", { name: "Done" }).click();

  await colleague.getByRole("button", { name: "Events", exact: true }).click();
  await colleague.getByPlaceholder("Enter team name").fill("Fairs");
  await colleague.getByRole("button", { name: "Save changes" }).click();
  await expect(page.getByRole("row", { name: /Fairs/ })).toContainText("0 members");
});

test("after linking an account, requiring Google keeps the others from signing in", async ({
  agentPage: page,
  browser,
}) => {
  await page.goto("settings/security/login");
  await page.getByText("Google login only.").click();
  await page.getByRole("button", { name: "Link Google account" }).click();
  await page.getByRole("button", { name: "Link account" }).click();
  await page.getByRole("button", { name: "Save changes" }).click();
  await expect(page.getByText("Google login is now required.")).toBeVisible();

  // The new page has its own context without the agent's session, so opening the same address
  // leads to the sign-in choice.
  const stranger = await browser.newPage();
  await stranger.goto(page.url());
  // A list of patterns must match in number and order: exactly two accounts are offered, Nora
  // before Liam.
  await expect(stranger.getByRole("button", { name: /@/ })).toHaveText([/Nora Lindqvist/, /Liam Murphy/]);
  await stranger.close();
});

test("the service worker installs and takes over the open page", async ({ agentPage: page }) => {
  await page.goto("settings/notifications");
  // Ending in undefined keeps the registration object from being handed back to the test.
  await page.evaluate(() => navigator.serviceWorker.register("/app/service-worker.js").then(() => undefined));
  // A page opened before the registration has no controller at first, so this gives undefined
  // until the worker claims the page and is active.
  await expect.poll(() => page.evaluate(() => navigator.serviceWorker.controller?.state)).toBe("activated");
});
