/*
 * Connects WhatsApp, Messenger and Instagram to an empty workspace, mostly with a refused or
 * cancelled try first, to show that such a try leaves the page usable. Facebook's consent comes in
 * a window of its own, so those tests chain two helpers: openWindow catches the window, and answer
 * presses a button in it and waits until it is gone. Instagram's consent opens in the same tab and
 * needs neither.
 */
import type { Page } from "@playwright/test";
import { expect, test } from "./support/test";

/** Presses a button or link that opens a provider's window, and returns that window. */
async function openWindow(page: Page, name: string, role: "button" | "link" = "button"): Promise<Page> {
  // The wait starts before the click, as a window that opened during the click would otherwise be
  // missed.
  const opened = page.context().waitForEvent("page");
  await page.getByRole(role, { name, exact: true }).click();
  return opened;
}

/** The provider's window closes itself in response, possibly before the click has been confirmed. */
async function answer(popup: Page, name: string): Promise<void> {
  const closed = popup.waitForEvent("close");
  await popup.getByRole("button", { name }).dispatchEvent("click");
  await closed;
}

// The tests connect channels, so each needs a workspace that no earlier test has changed.
test.beforeEach(({ sandbox }) => sandbox.reset({ workspace: "new" }));

test("WhatsApp is signed up after a cancelled try, and its test link starts a chat", async ({ agentPage: page }) => {
  await page.goto("settings/whatsapp");
  await answer(await openWindow(page, "Continue with Facebook"), "Cancel");
  // A second window has to open here, which shows that cancelling didn't leave the button stuck.
  await answer(await openWindow(page, "Continue with Facebook"), "Finish");
  await expect(page.getByText("Check your WhatsApp connection")).toBeVisible();
  await expect(page.getByRole("link", { name: "WhatsApp On" })).toBeVisible();

  await page.getByRole("button", { name: "Open", exact: true }).click();
  // This one is a link rather than a button, and its window stays open to play the customer's
  // phone.
  const phone = await openWindow(page, "Open WhatsApp", "link");
  await phone.getByLabel("Your name").fill("Ada Quill");
  await phone.getByLabel("Message").fill("Are you open today?");
  await phone.getByRole("button", { name: "Send" }).click();
  await expect(phone.getByRole("listitem")).toHaveText("Are you open today?");
  await page.goto("inbox/chats/all");
  await expect(page.getByText("Ada Quill").first()).toBeVisible();
});

test("a Facebook login connects every page that it grants and nobody else has", async ({ agentPage: page }) => {
  await page.goto("settings/messenger");
  const popup = await openWindow(page, "Continue with Facebook");
  await popup.getByLabel("New business Outlet").uncheck();
  await answer(popup, "Continue");
  // The list must match row by row, header included. The unchecked Outlet page therefore has to be
  // missing, and Plant Swap Club has to be listed without being connected.
  await expect(page.getByRole("row")).toHaveText([/Status/, /New businessConnected/, /Plant Swap ClubNot connected/]);
  await expect(page.getByText("Check your Messenger connection")).toBeVisible();
  await expect(page.getByRole("link", { name: "Messenger On" })).toBeVisible();
});

test("a channel is set up from its view in the inbox, which then lists its chats", async ({ agentPage: page }) => {
  const view = page.getByTestId("ticket-views-navigation-group").getByRole("link", { name: "Messenger" });
  await page.goto("inbox/chats/messenger");
  await answer(await openWindow(page, "Set up Messenger"), "Cancel");
  // A cancelled setup leaves the agent on the channel's view; only the completed one below moves
  // on to the settings.
  await expect(view).toHaveAttribute("aria-current", "page");
  await answer(await openWindow(page, "Set up Messenger"), "Continue");
  await expect(page).toHaveURL(/settings\/messenger$/);
  await page.goBack();
  await expect(page).toHaveURL(/inbox\/chats\/messenger/);
  await expect(view).toHaveAttribute("href", /inbox\/chats\/messenger$/);
});

test("Instagram is connected after a denied consent, and reconnected", async ({ agentPage: page, sandbox }) => {
  await page.goto("settings/instagram");
  await page.getByRole("button", { name: "Connect Instagram" }).click();
  await page.getByRole("button", { name: "Deny" }).click();
  await expect(page.getByText("access was denied")).toBeVisible();
  await page.getByRole("button", { name: "Connect Instagram" }).click();
  await page.getByRole("button", { name: "Allow" }).click();
  await expect(page.getByText("Instagram account connected.")).toBeVisible();
  await expect(page).toHaveURL(/settings\/instagram$/);

  await sandbox.failChannel("instagram");
  // The connection was broken behind the page's back, so the page is loaded again to show it.
  await page.reload();
  await page.getByRole("row").getByRole("button", { name: "Reconnect", exact: true }).click();
  await page.getByRole("button", { name: "Allow" }).click();
  // Without the exact match, "Not connected" would pass as well.
  await expect(page.getByRole("row", { name: "newbusiness" }).getByText("Connected", { exact: true })).toBeVisible();
});
