/*
 * Takes a suggested reply in a sandbox chat through refinement to sending, and checks the text
 * both in the editor and in the chat that the sandbox has stored.
 */
import { expect, test } from "./support/test";

test("a suggested reply is added to a chat, refined and sent", async ({ agentPage: page, sandbox }) => {
  const { chat_id, thread_id } = await sandbox.startChat({ name: "Ada", text: "Can I return a plant?" });
  await page.goto(`inbox/chats/my/${chat_id}/${thread_id}`);
  const editor = page.getByRole("region", { name: "Message editor" }).getByRole("textbox");
  await page.getByRole("button", { name: "Reply suggestion" }).click();
  await page.getByText("Add to message").click();
  await page.getByRole("button", { name: "Refine message" }).click();
  await page.getByRole("menuitem", { name: "More formal" }).click();
  const reply = "Thank you for asking. You can return any plant within 30 days. We will e-mail you a label.";
  await expect(editor).toHaveText(reply);
  await expect(editor).toBeFocused();
  await page.keyboard.press("Enter");
  // The message arrives some time after the key press, so the sandbox is asked repeatedly until
  // its last message matches.
  await expect.poll(async () => (await sandbox.getChat(chat_id)).messages.at(-1)?.text).toBe(reply);
});
