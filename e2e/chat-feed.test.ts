/*
 * Covers what a chat's feed adds to plain messages: translations in both directions, reactions,
 * and the summary of an earlier chat. The first test writes as the customer through the sandbox
 * and reads as the agent in the page, while the second uses a chat that it doesn't have to start.
 */
import { inboxOf } from "./support/inbox";
import { expect, test } from "./support/test";

test("a customer's message is translated, and the agent's reaction to it survives a reload", async ({
  agentPage,
  sandbox,
}) => {
  const { chat_id } = await sandbox.startChat({ name: "Rita Sousa", text: "Hi" });
  const inbox = inboxOf(agentPage);
  await agentPage.goto("inbox/chats/my");
  await inbox.openChat("Rita Sousa");

  await sandbox.write(chat_id, "Onde está a minha encomenda?");
  const question = inbox.messages("Where is my order?");
  // The reaction is made with focus and Enter alone, so the focus has to return to the message
  // afterwards.
  await question.focus();
  await agentPage.getByRole("button", { name: "Add reaction" }).press("Enter");
  await agentPage.getByRole("button", { name: "👍" }).press("Enter");
  await expect(question).toBeFocused();

  await inbox.write("One moment, please.");
  await inbox.messages("One moment, please.").getByRole("button", { name: "Show translation" }).click();
  await expect(inbox.messages("Um momento, por favor.")).toBeVisible();

  await agentPage.reload();
  await expect(agentPage.getByRole("button", { name: "React with emoji" })).toHaveText("👍");
});

test("a returning customer's chat opens with the summary of the previous one", async ({ agentPage }) => {
  await agentPage.goto("inbox/chats/my");
  await inboxOf(agentPage).openChat("Noah Becker");
  await expect(inboxOf(agentPage).messages("Previous chat summary")).toContainText("Plants for a north window");
});
