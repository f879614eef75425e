/*
 * Follows messages from the composer to what the chat stores. The first test picks a canned
 * response, an emoji and a form from lists that open while typing, with no click once the chat is
 * open. The second runs in another environment, puts a link into a draft and changes it from a
 * second tab. Both read the result from the sandbox, which shows what was sent and not just what
 * the box displayed.
 */
import { inboxOf } from "./support/inbox";
import { expect, test } from "./support/test";

test("an agent sends a canned response, an emoji and a form by keyboard alone", async ({
  agentPage: page,
  sandbox,
}) => {
  const { chat_id: chatId } = await sandbox.startChat({ name: "Ada Lind", text: "I'd like to return my fern" });
  await page.goto("inbox/chats/all");
  await inboxOf(page).openChat("Ada Lind");
  const box = page.getByRole("region", { name: "Message editor" });
  await expect(box.getByRole("textbox")).toBeFocused();

  await page.keyboard.type("#hell");
  await expect(page.getByRole("list", { name: "Responses" })).toBeVisible();
  await page.keyboard.press("Enter");
  await page.keyboard.type(":waving");
  await expect(page.getByRole("option", { name: "waving_hand" })).toBeVisible();
  await page.keyboard.press("Enter");
  await page.keyboard.type(" /");
  // The arrow keys below count rows from the first one, so the entries have to be ready before the
  // first press, or the count could end at another row.
  await expect(page.getByRole("option", { name: "Add form" })).toBeEnabled();
  // Up from the first row: the summary, the mode, the file, the form.
  await expect(page.getByRole("option", { name: "Summarize chat" })).toBeEnabled();
  // The last key, ArrowRight, goes from the entry for forms into the list of them, where "Return
  // request" has to be selected before Enter.
  for (const key of ["ArrowUp", "ArrowUp", "ArrowUp", "ArrowUp", "ArrowRight"]) await page.keyboard.press(key);
  await expect(page.getByRole("option", { name: "Return request" })).toHaveAttribute("aria-selected", "true");
  await page.keyboard.press("Enter");
  await expect(box.getByText("Return request")).toBeVisible();
  await page.keyboard.press("Enter");

  // The form leaves the box when the message is sent, so the chat is read only after that.
  await expect(box.getByText("Return request")).toBeHidden();
  const { messages } = await sandbox.getChat(chatId);
  // The name has been filled in and the typed "/" is gone, while a space remains after the emoji.
  expect(messages.map(({ text }) => text)).toContain("Hi Ada Lind! How can I help you today? 👋 ");
});

test.describe("with formatting", () => {
  // Applies to this group alone, so the test above runs without it.
  test.use({ environment: "labs" });

  test("a draft keeps its links through a reload, and an edit of one shows in a second tab", async ({
    agentPage: page,
    sandbox,
  }) => {
    const { chat_id: chatId } = await sandbox.startChat({ name: "Ada Lind", text: "Where is the guide?" });
    await page.goto("inbox/chats/all");
    await inboxOf(page).openChat("Ada Lind");
    const box = page.getByRole("region", { name: "Message editor" });
    const urlField = page.getByRole("textbox", { name: "Link", exact: true });
    await box.getByRole("textbox").pressSequentially("See here");
    // One press for each of the four letters selects "here", so the bold type and the link leave
    // "See " as it is.
    for (const _ of "here") await page.keyboard.press("Shift+ArrowLeft");
    await page.getByRole("button", { name: "Bold" }).click();
    await page.getByRole("button", { name: "Link" }).click();
    await urlField.fill("example.com/old");
    await urlField.press("Enter");

    await page.reload();
    await expect(box.getByRole("link", { name: "here" })).toHaveAttribute("href", "https://example.com/old");

    const other = await page.context().newPage();
    await other.goto(page.url());
    // Until the formatting tools have loaded, a click on a link opens no dialog.
    await expect(async () => {
      await other.getByRole("link", { name: "here", exact: true }).click();
      await other.getByRole("dialog", { name: "Link" }).getByRole("button", { name: "Edit" }).click({ timeout: 2000 });
    }).toPass();
    await other.getByRole("textbox", { name: "Link", exact: true }).fill("example.com/guide");
    await other.keyboard.press("Enter");
    // `box` belongs to the first tab, which isn't reloaded here, so the edit has to reach it by
    // itself.
    await expect(box.getByRole("link", { name: "here" })).toHaveAttribute("href", "https://example.com/guide");

    await box.getByRole("button", { name: "Send" }).click();
    const getLastText = async () => (await sandbox.getChat(chatId)).messages.at(-1)?.text;
    // The message is stored as Markdown, with the bold type inside the link. It is polled because
    // nothing else waits for the sending to end.
    await expect.poll(getLastText).toBe("See [**here**](https://example.com/guide)");
  });
});
