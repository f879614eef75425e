/*
 * Makes canned responses in two places, the settings and the composer of a chat, and checks that
 * sending them fills in the customer's name and tags the chat. `createResponse` fills the same
 * dialog in both places. `sendResponse` types into whatever has the focus, so the caret has to be
 * in the message box before it is called. The tag "gift" is created first because the first
 * response needs it.
 */
import type { Page } from "@playwright/test";
import { inboxOf } from "./support/inbox";
import { expect, test } from "./support/test";

async function createResponse(page: Page, { shortcut, text, tag }: Record<"shortcut" | "text" | "tag", string>) {
  const dialog = page.getByRole("dialog", { name: "Create chat canned response" });
  await dialog.getByLabel("Response text").fill(text);
  await dialog.getByLabel("Shortcuts picker").fill(shortcut);
  await page.keyboard.press("Enter");
  await dialog.getByRole("combobox", { name: "Autotags picker" }).click();
  await page.getByRole("option", { name: tag, exact: true }).click();
  await page.keyboard.press("Escape");
  await dialog.getByRole("button", { name: "Create response" }).click();
  await expect(dialog).toBeHidden();
}

async function sendResponse(page: Page, shortcut: string) {
  await page.keyboard.type(`#${shortcut}`);
  // The list has to be open before Enter is pressed, or the key would meet the bare shortcut. The
  // first Enter takes the response into the message and the second one sends it.
  await expect(page.getByRole("list", { name: "Responses" })).toBeVisible();
  await page.keyboard.press("Enter");
  await page.keyboard.press("Enter");
}

test("canned responses made in the settings and in the composer are sent in a chat and tag it", async ({
  agentPage: page,
  sandbox,
}) => {
  const { chat_id: chatId } = await sandbox.startChat({ name: "Ada Lind", text: "It's for a birthday" });
  await page.goto("settings/tags/chat");
  await page.getByRole("button", { name: "Add new tag" }).click();
  await page.getByRole("menuitem", { name: "Chat tag" }).click();
  await page.getByLabel("Tag name").fill("gift");
  await page.getByRole("button", { name: "Create tag" }).click();
  await page.getByRole("link", { name: "Canned responses" }).click();
  await page.getByRole("button", { name: "New canned response" }).click();
  await createResponse(page, { shortcut: "wrap", text: "We'll wrap it, %customer-name%.", tag: "gift" });

  await page.getByTestId("inbox-nav-item").click();
  const inbox = inboxOf(page);
  const notice = (tag: string) =>
    page.getByTestId("system-message-title").filter({ hasText: `Tagged as "${tag}" based on your response` });
  await inbox.openChat("Ada Lind");
  // If the inbox had already opened this chat, its row has the focus.
  await inbox.textbox.click();
  await sendResponse(page, "wrap");
  await expect(notice("gift")).toBeVisible();

  await page.keyboard.type("#");
  await page.getByRole("button", { name: "Add response" }).click();
  await createResponse(page, { shortcut: "friday", text: "It arrives on Friday.", tag: "delivery" });
  // Closing the dialog has to give the focus back to the message box, as `sendResponse` doesn't
  // click anywhere itself.
  await expect(inbox.textbox).toBeFocused();
  await sendResponse(page, "friday");
  await expect(notice("delivery")).toBeVisible();

  const { messages } = await sandbox.getChat(chatId);
  // The customer's opening message is in the same chat, so it is filtered out. In the first text,
  // %customer-name% has become "Ada Lind", the name with which the chat was started.
  expect(messages.filter(({ from }) => from === "agent").map(({ text }) => text.trim())).toEqual([
    "We'll wrap it, Ada Lind.",
    "It arrives on Friday.",
  ]);
});
