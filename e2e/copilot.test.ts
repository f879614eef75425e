/*
 * Asks the Copilot from beside a chat and checks that answers, drafts and focus stay with the chat
 * they belong to. Two chats are started so that one can be left while its answer is pending, and
 * the keyboard is used without a target wherever the focus itself is being tested.
 */
import { inboxOf } from "./support/inbox";
import { expect, test } from "./support/test";

test("the Copilot answers beside its own chat only, recovers from a failure and remembers", async ({
  agentPage: page,
  sandbox,
}) => {
  await sandbox.startChat({ name: "Bo Field", text: "Hello" });
  await sandbox.startChat({ name: "Ada Lind", text: "Can I return a plant?" });
  await page.goto("inbox/chats/all");
  const inbox = inboxOf(page);
  await inbox.openChat("Ada Lind");
  await inbox.textbox.waitFor();
  await page.keyboard.press("ControlOrMeta+/");
  const copilot = page.getByRole("region", { name: "Copilot" });
  const box = copilot.getByRole("textbox", { name: "Ask Copilot" });
  await expect(box).toBeFocused();

  // Only the first question fails, so Retry gets the answer without the question being typed
  // again.
  await sandbox.setFaults({ fail: [{ match: "copilot/chat", status: 500, times: 1 }] });
  await copilot.getByRole("button", { name: "How should I reply?" }).click();
  await expect(copilot.getByRole("alert")).toContainText("Copilot couldn't answer");
  await copilot.getByRole("button", { name: "Retry" }).click();
  await expect(box).toBeFocused();
  await expect(copilot.getByRole("article", { name: "Copilot" })).toContainText("any plant within 30 days");
  await expect(copilot.getByRole("button", { name: "1 source" })).toBeVisible();

  await box.fill("Tell me about this customer");
  await box.press("Enter");
  // A draft is left behind while the answer to the previous question may still be coming. Bo's
  // chat must show neither, and Ada's must have both on return.
  await box.fill("And then");
  await inbox.openChat("Bo Field");
  await expect(copilot.getByRole("heading", { name: "How can I assist you?" })).toBeVisible();
  await expect(box).toHaveValue("");
  await inbox.openChat("Ada Lind");
  await expect(copilot.getByRole("article", { name: "Copilot" }).last()).toContainText("about Ada Lind");
  await expect(box).toHaveValue("And then");

  // With the Copilot open already, a question would otherwise go to the customer.
  await inbox.textbox.click();
  await page.keyboard.press("ControlOrMeta+/");
  await expect(box).toBeFocused();
  await page.keyboard.type(" what?");
  await expect(box).toHaveValue("And then what?");
  // And after a click beside its text.
  await inbox.textbox.click();
  // Aims at the upper edge of the label, beside the text, which still has to focus the box.
  await copilot.locator("label").click({ position: { x: 40, y: 3 } });
  await page.keyboard.type(" Why?");
  await expect(box).toHaveValue("And then what? Why?");

  await page.reload();
  await page.getByRole("button", { name: "Copilot", exact: true }).click();
  // Two questions and two answers; the failed attempt must not have been kept as a message.
  await expect(copilot.getByRole("article")).toHaveCount(4);
});
