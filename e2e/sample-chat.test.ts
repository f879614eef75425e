/*
 * Checks the example chat that the sandbox starts for an agent: its tour, its suggested responses
 * and who may open it. Each test starts a chat of its own and opens it by the chat and thread ids
 * that come back. What the screen can't show, such as the request that saves the tour, is read
 * from the payloads that the sandbox recorded.
 */
import { inboxOf } from "./support/inbox";
import { expect, Teammate, test } from "./support/test";

test("the example chat's banner starts a tour, which is recorded as completed", async ({
  agentPage: page,
  sandbox,
}) => {
  const { chat_id, thread_id } = await sandbox.startSampleChat();
  await page.goto(`inbox/chats/my/${chat_id}/${thread_id}`);
  await page.getByRole("button", { name: "Take a tour" }).click();
  const tour = page.getByRole("dialog", { name: "Product tour" });
  // The fifth step stays out of the loop because its button is called "Finish tour". Enter goes to
  // whatever has the focus, so each round first waits until "Next" has it.
  for (const step of [1, 2, 3, 4]) {
    await expect(tour).toContainText(`${step} of 5`);
    await expect(tour.getByRole("button", { name: "Next" })).toBeFocused();
    await expect(tour).toBeInViewport({ ratio: 0.99 });
    await page.keyboard.press("Enter");
  }
  await tour.getByRole("button", { name: "Finish tour" }).click();
  await expect(tour).toBeHidden();
  // The request may reach the sandbox after the dialog has gone, hence the polling.
  await expect
    .poll(() => sandbox.getPayloads("/tours"))
    .toContainEqual({ product_tours: { sample_chat: { completed: true } } });
});

test("the example chat offers responses, and suggestions from an agent of its own", async ({
  agentPage: page,
  sandbox,
}) => {
  const { chat_id, thread_id } = await sandbox.startSampleChat();
  await page.goto(`inbox/chats/my/${chat_id}/${thread_id}`);
  const { textbox } = inboxOf(page);
  const responses = page.getByRole("region", { name: "Suggested responses" }).getByRole("button", { name: /[?.]$/ });
  await expect(responses).toHaveCount(3);
  await responses.first().click();
  await expect(textbox).toHaveText("Hi there! How can I help you today?");
  // The response that was used leaves the list, so 3 become 2.
  await expect(responses).toHaveCount(2);

  await page.getByRole("button", { name: "Reply suggestion" }).click();
  // Asking for a suggestion takes the responses away; they return once its text is in the message,
  // and go for good when that is sent.
  await expect(responses).toHaveCount(0);
  await page.getByText("Add to message").click();
  await expect(textbox).toContainText("Parcels take two to four working days.");
  expect(await sandbox.getPayloads("reply-suggestions/chats")).toMatchObject([{ agent_id: "agent-sample-chat" }]);
  await expect(responses).toHaveCount(2);
  await page.keyboard.press("Enter");
  await expect(responses).toHaveCount(0);
});

test("a teammate can't open another agent's example chat", async ({ openAs, sandbox }) => {
  const { chat_id, thread_id } = await sandbox.startSampleChat();
  const page = await openAs(Teammate.Admin);
  await page.goto(`inbox/chats/all/${chat_id}/${thread_id}`);
  await expect(page.getByText("You cannot access this example chat as it belongs to another agent.")).toBeVisible();
  await expect(page).not.toHaveURL(new RegExp(chat_id));
});
