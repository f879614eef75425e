/*
 * Walks through connecting websites and channels from the settings, often with a second tab that
 * plays the outside service or the website. The settings page stays open meanwhile and has to
 * notice by itself what happened in the other tab. `openPopup` catches such a tab when a click
 * opens it. The last test goes the other way, from a working channel to a broken one, and checks
 * what its chat shows.
 */
import { readFile } from "node:fs/promises";
import type { Locator, Page } from "@playwright/test";
import { inboxOf } from "./support/inbox";
import { expect, Teammate, test } from "./support/test";

async function openPopup(page: Page, button: Locator): Promise<Page> {
  // The wait is set up before the click, since the new tab may open before the click has returned.
  // It listens on the context, where new tabs are announced.
  const popup = page.context().waitForEvent("page");
  await button.click();
  return popup;
}

test("a new business installs the widget through its tag manager, after denying the consent once", async ({
  sandbox,
  openAs,
}) => {
  await sandbox.reset({ workspace: "new" });
  const page = await openAs(Teammate.Owner);
  const button = (name: string) => page.getByRole("button", { name, exact: true });
  await page.goto("settings");
  await page.getByRole("link", { name: /Chat with visitors in real time/ }).click();
  await page.getByLabel("Website address").fill("seeds.example");
  await page.keyboard.press("Enter");
  await button("Connect").click();
  await button("Deny").click();
  await expect(page.getByText("Couldn't connect your account.")).toBeVisible();
  // After a denial the same button has to work again, without a reload.
  await button("Connect").click();
  await button("Allow").click();
  await expect(page.getByText("Main website")).toBeVisible();
  await button("Continue").click();

  const tagManager = await openPopup(page, button("Open tag in GTM"));
  await tagManager.getByRole("button", { name: "Submit and publish" }).click();
  // `button` is bound to the settings page, so this click lands there although the tag manager's
  // tab was opened last.
  await button("I've published the tag").click();
  // Nothing is done in the website's tab: opening it must be enough for the settings page to
  // report the widget as live.
  await openPopup(page, button("Open website"));
  await expect(page.getByRole("heading", { name: "The widget is live on seeds.example" })).toBeVisible();
  await button("Done").click();
  await expect(page.getByRole("row", { name: /seeds\.example/ })).toContainText(/Connected.*GTM/);
  await expect(page.getByRole("link", { name: /^Website widget/ })).toContainText("On");
});

test("the code that is pasted into a website connects it while its step is open", async ({ agentPage: page }) => {
  await page.goto("settings/websites");
  await page.getByRole("button", { name: "Connect blog.birchandbloom.example" }).click();
  await page.getByRole("button", { name: "Continue" }).click();
  const code = await page.locator("pre").innerText();
  // A second tab in the same context leaves the first on its open step, which has to show the
  // connection without being touched.
  const website = await page.context().newPage();
  // The leading slash resolves from the root of the origin, whatever path the base URL has.
  await website.goto("/outside/site/blog.birchandbloom.example/");
  await website.getByRole("textbox").fill(code);
  await website.getByRole("button", { name: "Save and publish" }).click();
  await expect(page.getByRole("heading", { name: /The widget is live/ })).toBeVisible();
});

test("the chat page's QR code is saved with its colors, and its preview opens", async ({ agentPage: page }) => {
  await page.goto("settings/chat-page");
  const download = page.waitForEvent("download");
  await page.getByRole("button", { name: "Download QR code" }).click();
  expect((await download).suggestedFilename()).toBe("chat-page-qr.svg");
  // A saved SVG has no page around it to supply styles, so it needs its namespace and literal
  // colors. The dots don't match line breaks, so both must stand on the file's first line.
  expect(await readFile(await (await download).path(), "utf8")).toMatch(/^<svg.*xmlns.*fill="rgb/);
  const preview = await openPopup(page, page.getByRole("link", { name: "Preview" }));
  await expect(preview).toHaveTitle(/Birch/);
});

test("a channel's view offers its setup, and a broken channel replaces the message box of its chats", async ({
  agentPage: page,
  sandbox,
}) => {
  await sandbox.reset({ workspace: "new" });
  await page.goto("inbox/chats/telegram");
  await expect(page.getByRole("button", { name: "Set up Telegram" })).toBeVisible();

  // The order matters: the channel connects, a chat arrives through it, and then it breaks, which
  // leaves an existing chat on a broken channel.
  await sandbox.call("POST", "channels/telegram/connect", {});
  const { chat_id } = await sandbox.call<{ chat_id: string }>("POST", "channels/telegram/chats", {
    text: "Hi",
    assign: "agent",
  });
  await sandbox.call("POST", "channels/telegram/fail", {});
  await page.goto(`inbox/chats/my/${chat_id}`);
  const footer = page.getByTestId("chat-channel-inbox-error-footer");
  await expect(footer).toContainText("Telegram bot is disconnected.");
  // Checked after the footer has appeared, since the text box is also hidden while the chat is
  // still loading.
  await expect(inboxOf(page).textbox).toBeHidden();
  await footer.getByRole("button", { name: "Reconnect bot" }).click();
  await expect(page).toHaveURL(/settings\/telegram$/);
});
