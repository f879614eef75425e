/*
 * Covers the frame around the pages: the profile menu, the notice about the chat connection, and
 * the navigation on a small touch screen. Several steps race with something that happens by
 * itself, such as a reconnection or a script that loads late, so the tests either control its
 * timing or accept both outcomes.
 */
import { expect, Teammate, test } from "./support/test";

test("an agent sees who is signed in, stops accepting chats and logs out", async ({ agentPage: page }) => {
  // Both tabs belong to one browser context and so share the session. Their menus are open before
  // the change, which must then reach the other tab without a reload.
  const secondTab = await page.context().newPage();
  for (const tab of [secondTab, page]) {
    await tab.goto("inbox/chats/all");
    await tab.getByRole("button", { name: "Open profile menu" }).click();
    await expect(tab.getByRole("menuitemcheckbox", { name: "Accept chats" })).toBeChecked();
  }
  await expect(page.getByRole("menu", { name: "Profile menu" })).toContainText(Teammate.Owner, { ignoreCase: true });

  await page.getByRole("menuitemcheckbox", { name: "Accept chats" }).click();
  for (const tab of [secondTab, page]) {
    await expect(tab.getByRole("menuitemcheckbox", { name: "Accept chats" })).not.toBeChecked();
  }
  await secondTab.close();

  // The delay outlasts the guard against a double click.
  await page.getByRole("menuitem", { name: "Log out" }).click({ delay: 300 });
  await expect(page).not.toHaveURL(/\/inbox\//);
  await expect(page.getByRole("button", { name: "Open profile menu" })).toBeHidden();
});

test("a lost chat connection is announced, and so is its return", async ({ agentPage: page, sandbox }) => {
  await page.goto("inbox/chats/all");
  // The connection must exist before it is refused, or there would be nothing to lose.
  await expect.poll(() => sandbox.getChatLogins()).not.toEqual([]);
  await sandbox.setFaults({ socket: "refuse" });
  await expect(page.getByText("Can't connect to chat.")).toBeVisible({ timeout: 15_000 });
  const reconnect = page.getByRole("button", { name: "Reconnect" });
  await reconnect.click();
  // The socket is still refused, so this attempt fails and the button must become usable again.
  await expect(reconnect).toBeEnabled();

  await sandbox.setFaults({ socket: "accept" });
  // An automatic attempt may succeed first and take the button away.
  await reconnect.evaluateAll((buttons: HTMLElement[]) => buttons[0]?.click());
  await expect(page.getByText("Chat connection restored.")).toBeVisible();
});

test.describe("on a phone", () => {
  test.use({ viewport: { width: 390, height: 780 }, hasTouch: true });

  test("the ticket lists, the settings and the profile menu are in reach", async ({ agentPage: page }) => {
    await page.goto("inbox/chats/all");
    await page.getByTestId("inbox-nav-item").tap();
    await page.getByTestId("ticket-view-nav-item-my-open").tap();
    // The second form allows for a prefix in brackets, as in "(2) My open | Tickets".
    await expect(page).toHaveTitle(/^My open \| Tickets|\) My open \| Tickets/);

    await page.getByRole("button", { name: "Open profile menu" }).tap();
    await expect(page.getByRole("menu", { name: "Profile menu" })).toBeInViewport({ ratio: 1 });
    await page.getByTestId("settings-nav-item").tap();
    await expect(page).toHaveURL(/\/settings\/./);
  });

  test("alerts that load late don't move the menu from under a tap", async ({ agentPage: page }) => {
    let loadAlerts = () => {};
    await page.route("**/assets/RankedAlerts-*.js", (route) => {
      // The request is held until loadAlerts is called. Before the script has been requested, that
      // call does nothing.
      loadAlerts = () => void route.continue();
    });
    await page.goto("inbox/chats/all");
    await page.getByTestId("inbox-nav-item").tap();
    const myOpen = page.getByTestId("ticket-view-nav-item-my-open");
    // A trial tap waits until the item is steady and in reach but doesn't press it, so the
    // position is measured at rest.
    await myOpen.tap({ trial: true });
    const place = await myOpen.boundingBox();
    await expect(page.getByRole("button", { name: "Close alert" })).toHaveCount(0);

    loadAlerts();
    await page.getByRole("button", { name: "Close alert" }).click({ trial: true });
    expect(await myOpen.boundingBox()).toEqual(place);
  });
});
