import { expect, type Page } from "@playwright/test";
import type { SandboxControl } from "../../sandbox/testing/control-client";

/** The inbox as the agent sees it. */
export function inboxOf(page: Page) {
  const editor = page.getByRole("region", { name: "Message editor" });
  const textbox = editor.getByRole("textbox");
  return {
    textbox,
    /** The messages that contain the text, sent or pending. */
    messages: (text: string) => page.getByRole("article").filter({ hasText: text }),
    listItem: (name: string) => page.getByRole("button", { name: `Open the chat with ${name}` }),
    async openChat(name: string): Promise<void> {
      await page.getByRole("button", { name: `Open the chat with ${name}` }).click();
      await page.getByRole("heading", { name, exact: true }).waitFor();
      await textbox.waitFor();
    },
    async write(text: string): Promise<void> {
      await textbox.click();
      await page.keyboard.type(text);
      await page.keyboard.press("Enter");
    },
    /** Sends a text that is entered at once, which is much quicker than typing it. */
    async paste(text: string): Promise<void> {
      await textbox.fill(text);
      await textbox.press("Enter");
    },
    async switchToNote(): Promise<void> {
      await editor.getByRole("button", { name: "Message", exact: true }).click();
      await page.getByRole("menuitemcheckbox", { name: /note/i }).click();
    },
  };
}

/** Opens the inbox and waits for its connection: before that, new chats go to somebody else or wait in the queue. */
export async function openInbox(page: Page, sandbox: SandboxControl) {
  await page.goto("inbox");
  await expect.poll(() => sandbox.getChatLogins()).not.toEqual([]);
  await page
    .getByRole("button", { name: /^Open the chat with/ })
    .first()
    .waitFor();
  return inboxOf(page);
}
