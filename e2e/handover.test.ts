/*
 * Checks how a chat moves between agents and between the lists of the inbox. Both tests start a
 * chat through the sandbox, act on it in the pages, and read the stored chat at the end to confirm
 * what the pages showed. With two agents, what one does is checked on the other's page, without a
 * reload. The keyboard test depends on where the focus lands after each step, so its steps can't
 * be reordered.
 */
import type { Page } from "@playwright/test";
import { inboxOf } from "./support/inbox";
import { expect, Teammate, test } from "./support/test";

async function chooseAction(page: Page, name: string): Promise<void> {
  await page.getByTestId("chat-header-actions").click();
  await page.getByRole("menuitem", { name }).click();
}

/**
 * Returns once the dialog has closed, so the caller can go on to check the lists.
 */
async function transferTo(page: Page, name: string): Promise<void> {
  await page.getByRole("button", { name: "Transfer chat" }).click();
  const dialog = page.getByRole("dialog", { name: "Transfer chat" });
  await dialog.getByRole("button", { name }).click();
  // Without `exact`, "Transfer" would match any button whose name merely contains it.
  await dialog.getByRole("button", { name: "Transfer", exact: true }).click();
  await expect(dialog).toBeHidden();
}

test("two agents hand a chat back and forth, supervise and take over", async ({ agentPage: nora, openAs, sandbox }) => {
  const { chat_id } = await sandbox.startChat({ name: "Ada Quill", text: "Where is my fern?" });
  const tom = await openAs(Teammate.Admin);
  const [noras, toms] = [inboxOf(nora), inboxOf(tom)];
  // Both pages are open before the first transfer, so they have to pick up the changes live.
  await Promise.all([nora.goto(`inbox/chats/my/${chat_id}`), tom.goto("inbox/chats/my")]);

  await transferTo(nora, "Tom Becker");
  await expect(noras.listItem("Ada Quill")).toBeHidden();
  // Giving the chat away must also take Nora off its address, not just remove it from her list.
  await expect(nora).not.toHaveURL(new RegExp(chat_id));
  await toms.openChat("Ada Quill");
  await toms.write("Let me ask Nora.");
  await transferTo(tom, "Nora Lindqvist");
  await expect(toms.listItem("Ada Quill")).toBeHidden();
  await noras.openChat("Ada Quill");
  await expect(noras.messages("Let me ask Nora.")).toBeVisible();

  // Back leads Tom to the chat he has just given away, which now names its new owner and offers
  // supervision.
  await tom.goBack();
  await expect(tom.getByText("Nora Lindqvist is chatting with Ada Quill")).toBeVisible();
  await tom.getByRole("button", { name: "Supervise chat" }).click();
  await expect(tom).toHaveURL(new RegExp(`/supervised/${chat_id}`));
  await noras.textbox.click();
  // Typed but not sent: the supervisor sees the draft.
  await nora.keyboard.type("Still in transit?");
  await expect(tom.getByText("Still in transit?")).toBeVisible();
  // The same words must disappear for Tom once they are part of a note.
  await noras.switchToNote();
  await expect(tom.getByText("Still in transit?")).toBeHidden();
  // Tom only supervises at this point, so Nora sees his words, but they are missing from the
  // customer's messages compared at the end.
  await toms.write("It left the greenhouse today.");
  await expect(noras.messages("It left the greenhouse today.")).toBeVisible();

  await chooseAction(tom, "Take over chat");
  await expect(tom).toHaveURL(new RegExp(`/my/${chat_id}`));
  await expect(nora.getByText("Tom Becker is chatting with Ada Quill")).toBeVisible();
  await toms.write("It arrives tomorrow.");
  await expect(noras.messages("It arrives tomorrow.")).toBeVisible();
  const { messages } = await sandbox.getChat(chat_id);
  // The exact list leaves out Nora's unsent draft and Tom's remark as a supervisor.
  expect(messages.map(({ text }) => text)).toEqual(["Where is my fern?", "Let me ask Nora.", "It arrives tomorrow."]);
});

test("a conversation goes from the queue to the archive by keyboard alone", async ({ agentPage: page, sandbox }) => {
  const { chat_id } = await sandbox.startChat({ name: "Ada Quill", text: "Hello?", assign: "queue" });
  const inbox = inboxOf(page);
  // Checks before each press, so a target that already has the focus gets none. The limit of 80
  // ends a search that goes round in circles, and the closing expectation then fails with a clear
  // message.
  async function pressUntilFocused(key: string, target: ReturnType<Page["locator"]>): Promise<void> {
    await target.waitFor();
    for (let presses = 0; presses < 80; presses++) {
      if (await target.evaluate((element) => element === document.activeElement)) return;
      await page.keyboard.press(key);
    }
    await expect(target).toBeFocused();
  }
  async function activate(key: string, target: ReturnType<Page["locator"]>): Promise<void> {
    await pressUntilFocused(key, target);
    await page.keyboard.press("Enter");
  }
  // Restricted to the main area because the dialog has a "Close chat" button too.
  const button = (name: string) => page.getByRole("main").getByRole("button", { name, exact: true });

  await page.goto("inbox/chats/queued");
  await pressUntilFocused("Shift+Tab", page.getByRole("button", { name: /^Open the chat with/ }).first());
  await activate("ArrowDown", inbox.listItem("Ada Quill"));
  const notice = page.getByText("Ada Quill is waiting");
  await expect(notice).toBeVisible();
  // Moves to the neighbouring chat, and the opposite key returns; the notice disappearing and
  // coming back shows both moves.
  await page.keyboard.press("Alt+ArrowUp");
  await expect(notice).toBeHidden();
  await page.keyboard.press("Alt+ArrowDown");
  await expect(notice).toBeVisible();
  await activate("Tab", button("Pick from queue"));

  // Picking the chat must move the focus by itself, since the typing below goes wherever the focus
  // is.
  await expect(inbox.textbox).toBeFocused();
  await page.keyboard.type("Hi Ada!");
  await page.keyboard.press("Enter");
  await expect.poll(async () => (await sandbox.getChat(chat_id)).messages.at(-1)?.text).toBe("Hi Ada!");

  await activate("Shift+Tab", button("Close chat"));
  await activate("Tab", page.getByRole("dialog").getByRole("button", { name: "Close chat" }));
  // Again the focus has to arrive unaided, or Enter would press something else.
  await expect(button("Archive chat")).toBeFocused();
  await page.keyboard.press("Enter");
  await expect(page).not.toHaveURL(new RegExp(chat_id));
  expect((await sandbox.getChat(chat_id)).active).toBe(false);
});
