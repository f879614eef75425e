/*
 * Writes one message as the agent, closes the chat region, and expects the reply to surface twice:
 * as an unread count on the Help button, then as text in the reopened chat.
 */
import { expect, test } from "./support/test";

test("an agent writes to the support team, and hears of its reply while the chat is closed", async ({
  agentPage: page,
}) => {
  await page.goto("inbox/chats/all");
  const help = page.getByRole("button", { name: "Help", exact: true });
  const chat = page.getByRole("region", { name: "Support chat" });
  // The chat loads after everything else.
  await expect(async () => {
    await help.click();
    await page.getByRole("menuitem", { name: "Chat with us" }).click();
    await expect(chat).toBeVisible({ timeout: 1000 });
  }).toPass();
  await chat.getByRole("textbox").fill("Where are my invoices?");
  await chat.getByRole("button", { name: "Send" }).click();
  await chat.getByRole("button", { name: "Close" }).click();
  // The count sits in the description, so the button's name stays "Help" and the exact locator
  // still finds it.
  await expect(help).toHaveAttribute("aria-description", "1 unread message");

  await help.click();
  await page.getByRole("menuitem", { name: "Chat with us" }).click();
  await expect(chat.getByRole("listitem")).toHaveText(["Where are my invoices?", /^Thanks for your message!/]);
  await expect(help).not.toHaveAttribute("aria-description");
});
