/*
 * Works on the details shown beside a conversation: contact data, VIP mark, tags, recent
 * conversations and the tag shortcut. Changes are made through the visible controls and confirmed
 * before the page is reloaded, so a reload can't cut off a save that is still under way. The later
 * tests rely on customers and conversations that the sandbox already contains.
 */
import { inboxOf } from "./support/inbox";
import { expect, test } from "./support/test";

test("what an agent changes beside a chat is still there after a reload", async ({ agentPage: page, sandbox }) => {
  await sandbox.startChat({ name: "Ada Lind", text: "Hello" });
  await page.goto("inbox/chats/all");
  await inboxOf(page).openChat("Ada Lind");
  const card = page.getByRole("region", { name: "Customer", exact: true });

  await card.getByText("Add email").click();
  await page.keyboard.type("ada@example.com");
  await page.keyboard.press("Enter");
  await expect(page.getByText("Customer info updated.")).toBeVisible();
  await card.getByText("Ada Lind").hover();
  await page.getByRole("button", { name: "Add to VIP" }).click();
  await expect(page.getByText("Added to VIP")).toBeVisible();
  await page.getByRole("button", { name: "Add tag" }).click();
  await page.getByRole("menuitemcheckbox", { name: "complaint" }).click();
  // Attached is enough, as the tag may lie outside the visible part of the panel. Waiting for it
  // also ensures that the tag was taken up before the menu is closed.
  await expect(page.getByRole("button", { name: "Remove complaint" })).toBeAttached();
  await page.keyboard.press("Escape");
  await page.getByRole("button", { name: "Chat info" }).click();
  // Base styles that are applied a second time would override those of the lazy components.
  const stylesheets = await page.evaluate(() => [...document.styleSheets].map(({ href }) => href?.replace(/#$/, "")));
  // Exactly one stylesheet may have "/start-" in its address. A trailing # is cut off beforehand,
  // so addresses that differ by it alone compare as the same file.
  expect(stylesheets.filter((href) => href?.includes("/start-"))).toHaveLength(1);

  await page.reload();
  await expect(card).toContainText("ada@example.com");
  await expect(card).toContainText("VIP");
  await expect(page.getByRole("button", { name: "Remove complaint" })).toBeAttached();
  // The section was toggled by a single click before the reload and has to come back closed.
  await expect(page.getByRole("button", { name: "Chat info" })).toHaveAttribute("aria-expanded", "false");
});

test("recent conversations lead from a customer's chat to their ticket and back", async ({ agentPage: page }) => {
  await page.goto("inbox/chats/my");
  await inboxOf(page).openChat("Emma Wilson");
  const card = page.locator("[data-card-id=recentConversations]");
  await expect(card.locator("[aria-current]")).toContainText("My monstera arrived today");
  await card.getByRole("link", { name: /Cracked pot, second parcel/ }).click();
  await expect(card.locator("[aria-current]")).toContainText("Cracked pot, second parcel");
  await card.getByRole("link", { name: /My monstera arrived today/ }).click();
  // Two segments after "my": the way back leads to a particular thread of the chat, not merely to
  // the chat.
  await expect(page).toHaveURL(/inbox\/chats\/my\/\w+\/\w+/);
});

test("the tags come into view for their shortcut, and the page stays where it is", async ({ agentPage: page }) => {
  // A fixed size, because the test needs the tags to start below the visible part, as the check
  // before the shortcut confirms.
  await page.setViewportSize({ width: 1440, height: 900 });
  await page.goto("inbox/tickets/all");
  await page.getByText("Emma Wilson").first().click();
  await expect(page.getByText("#48190")).toBeVisible();
  await expect(page.getByRole("button", { name: "Add tag" })).toBeAttached();
  await expect(page.getByRole("button", { name: "Add tag" })).not.toBeInViewport();
  await page.keyboard.press("Control+Shift+L");
  const search = page.getByRole("textbox", { name: "Search tags" });
  await expect(search).toBeFocused();
  await expect(search).toBeInViewport({ ratio: 1 });
  // Scrolling the tags into view must move their panel alone; if the whole page had moved, this
  // button would be partly or fully out of sight.
  await expect(page.getByRole("button", { name: "Search", exact: true })).toBeInViewport({ ratio: 1 });
});
