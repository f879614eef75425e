/*
 * Plays both sides of a chat: the agent works in the browser, while the customer writes through
 * the sandbox. After sending, several tests compare the page with sandbox.getChat, because a
 * message that is visible to the agent may not have reached the service, or may have reached it
 * twice. Slow answers, refused sockets and lost connections are set as sandbox faults, usually
 * once the chat is open, so that they hit the step under test and not the loading before it.
 */
import type { SandboxControl } from "../sandbox/testing/control-client";
import { inboxOf, openInbox } from "./support/inbox";
import { expect, test } from "./support/test";

/** The socket is connected once it has sent this action: by default, the read receipt of a chat that was unread. */
async function waitForConnection(
  sandbox: SandboxControl,
  { after = 0, action = "mark_events_as_seen" } = {},
): Promise<void> {
  // The log is polled because the connection is made in the background. The entries before after
  // are skipped: with after at 12, the first one considered has index 12, so an action from an
  // earlier connection can't satisfy the wait.
  await expect
    .poll(async () => (await sandbox.getLog()).slice(after).map(({ name }) => name), { timeout: 60_000 })
    .toContain(action);
}

test("a customer's message arrives, is answered, and both see the same", async ({ agentPage, sandbox }) => {
  const inbox = inboxOf(agentPage);
  await agentPage.goto("inbox/chats/all");
  const { chat_id: chatId } = await sandbox.startChat({ name: "Ada Lind", text: "Is the fern back in stock?" });
  // The title starts with a number in brackets, such as "(2)", once there is something unread.
  // Waiting for it before opening the chat shows that the new message was noticed from the
  // outside.
  await expect(agentPage).toHaveTitle(/^\(\d+\)/);
  await inbox.openChat("Ada Lind");
  await expect(inbox.messages("Is the fern back in stock?")).toBeVisible();

  await inbox.write("It is, since this morning!");
  // Exactly one: the copy shown while sending and the one confirmed by the service must not stand
  // side by side.
  await expect(inbox.messages("It is, since this morning!")).toHaveCount(1);
  await sandbox.write(chatId, "Wonderful, thank you");
  await expect(inbox.messages("Wonderful, thank you")).toBeVisible();
  expect((await sandbox.getChat(chatId)).messages.map(({ text }) => text)).toEqual([
    "Is the fern back in stock?",
    "It is, since this morning!",
    "Wonderful, thank you",
  ]);
});

test("chats are answered one after the other by keyboard", async ({ agentPage: page, sandbox }) => {
  const { textbox, messages } = await openInbox(page, sandbox);
  const names = ["Ada", "Bo", "Cleo"];
  for (const name of names) await sandbox.startChat({ name, text: "Hello?" });
  const heading = (name: string) => page.getByRole("heading", { name, exact: true });
  // The whole step is repeated, since a shortcut pressed before the page or its list is ready
  // would be lost. Cleo wrote last and is at the top, so moving up leads to her.
  await expect(async () => {
    await page.keyboard.press("Alt+ArrowUp");
    await expect(heading("Cleo")).toBeVisible({ timeout: 1000 });
  }).toPass();
  // The newest is at the top, and each answer moves its chat back there.
  for (const name of names.toReversed()) {
    // The expected path is Cleo, Bo, Ada. After Bo is answered, his chat has moved above Cleo's,
    // yet the next shortcut has to lead on to Ada and not back to Cleo.
    await expect(heading(name)).toBeVisible();
    // Nothing is clicked in this loop, so the text reaches the chat only if the shortcut has also
    // put the focus into the message box.
    await expect(textbox).toBeFocused();
    await page.keyboard.type(`Hello ${name}`);
    await page.keyboard.press("Enter");
    await expect(messages(`Hello ${name}`)).toBeVisible();
    await page.keyboard.press("Alt+ArrowDown");
  }
});

test("messages show at once and arrive in order while the service is slow", async ({ agentPage, sandbox }) => {
  const inbox = inboxOf(agentPage);
  const { chat_id: chatId } = await sandbox.startChat({ name: "Ada Lind", text: "Hello?" });
  await agentPage.goto("inbox/chats/all");
  await inbox.openChat("Ada Lind");
  // Set after the chat has been opened, so the delay slows down the sending and not the loading of
  // the page.
  await sandbox.setFaults({ delay_ms: 3000 });

  // The next check allows 2500 ms, which is less than the delay of 3000 ms, so a message that
  // waited for the service's answer before showing up would be too late.
  await inbox.write("First");
  // Only the sent message is announced.
  await expect(agentPage.locator('[aria-live="off"]').getByText("Sending...").first()).toBeVisible({ timeout: 2500 });
  // Typed while the first message is still on its way: its confirmation must neither clear the box
  // nor take the focus from it.
  await agentPage.keyboard.type("Second");
  await expect(inbox.textbox).toHaveText("Second");
  await expect(agentPage.getByText("Sending...")).toBeHidden();
  await agentPage.keyboard.press("Enter");
  await expect(inbox.messages("Second")).toHaveCount(1);
  await expect(agentPage.getByText("Sending...")).toBeHidden();

  await sandbox.setFaults({});
  const written = ["Hello?", "First", "Second"];
  expect((await sandbox.getChat(chatId)).messages.map(({ text }) => text)).toEqual(written);
  // A list makes this check the order as well, but it would tolerate extra articles in between.
  // The count after the reload rules those out.
  await expect(agentPage.getByRole("article")).toContainText(written);
  await agentPage.reload();
  await expect(agentPage.getByRole("article")).toContainText(written);
  await expect(agentPage.getByRole("article")).toHaveCount(3);
});

test("a message that hit a dropped connection waits for a retry, and arrives once", async ({ agentPage, sandbox }) => {
  const inbox = inboxOf(agentPage);
  const { chat_id: chatId } = await sandbox.startChat({ name: "Ada Lind", text: "Hello?" });
  await agentPage.goto("inbox/chats/all");
  await inbox.openChat("Ada Lind");
  // An open connection is needed before it can be dropped. Without this wait, the refusal could
  // hit the first connect instead.
  await waitForConnection(sandbox);
  await sandbox.setFaults({ socket: "refuse" });
  await inbox.write("Can you hear me?");
  await expect(agentPage.getByText("Not sent")).toBeVisible();

  // Taken before the socket is accepted again, so that the login found below belongs to the new
  // connection and not to the first one.
  const { length: after } = await sandbox.getLog();
  await sandbox.setFaults({ socket: "accept" });
  // Leaving the chat and returning must neither lose the unsent message nor send it unasked.
  await inbox.openChat("Emma Wilson");
  await inbox.openChat("Ada Lind");
  await expect(agentPage.getByText("Not sent")).toBeVisible();
  await waitForConnection(sandbox, { after, action: "login" });
  await agentPage.getByRole("button", { name: "Try again" }).click({ timeout: 30_000 });
  await expect(agentPage.getByText("Not sent")).toBeHidden();
  await expect(inbox.messages("Can you hear me?")).toHaveCount(1);
  // The service has to hold it once: a retry that repeated a message already delivered would show
  // up here as a third entry.
  expect((await sandbox.getChat(chatId)).messages.map(({ text }) => text)).toEqual(["Hello?", "Can you hear me?"]);
});

test("an internal note stays among agents, whatever happens between", async ({ agentPage, sandbox }) => {
  const inbox = inboxOf(agentPage);
  const { chat_id: chatId } = await sandbox.startChat({ name: "Ada Lind", text: "Hello?" });
  await agentPage.goto("inbox/chats/all");
  await inbox.openChat("Ada Lind");
  await inbox.switchToNote();
  await inbox.textbox.click();
  await agentPage.keyboard.type("Knows the owner");
  await inbox.openChat("Emma Wilson");
  // The unsent note has to survive both a change of chat and a reload, so it can't live in the
  // page's memory alone.
  await agentPage.reload();
  await inbox.openChat("Ada Lind");
  await expect(inbox.textbox).toHaveText("Knows the owner");
  await inbox.textbox.click();
  await agentPage.keyboard.press("Enter");
  // The note mode isn't chosen again after the reload, so this also shows that it was restored
  // together with the text. Otherwise Enter would have sent the note to the customer.
  await expect(inbox.messages("Knows the owner")).toContainText("Internal note");
  // Compares whole messages including their sender; a note that leaked into the chat would be a
  // second element.
  expect((await sandbox.getChat(chatId)).messages).toEqual([{ from: "customer", text: "Hello?" }]);
});

test("what a customer writes is shown as harmless text", async ({ agentPage, sandbox }) => {
  const inbox = inboxOf(agentPage);
  const { chat_id: chatId } = await sandbox.startChat({
    name: "Ada Lind",
    text: "<img src=x onerror=alert(1)><b>bold</b>",
  });
  await sandbox.write(chatId, "[click](javascript:alert(1)) file:///etc/passwd <a href='javascript:alert(2)'>here</a>");
  // Registered before the page is opened, because a script in a message would run as soon as it is
  // rendered.
  agentPage.on("dialog", () => expect(null, "a script ran").toBe("harmless"));
  await agentPage.goto("inbox/chats/all");
  await inbox.openChat("Ada Lind");
  await expect(agentPage.getByRole("article")).toContainText(["<b>bold</b>", "[click](javascript:alert(1))"]);
  // The texts were found just before, so a count of zero means that the tags and the link syntax
  // are shown literally, not that the messages are missing.
  await expect(agentPage.getByRole("article").locator("a, img, b")).toHaveCount(0);
});

test("an endless name or message is laid out in short blocks, which take no time", async ({ agentPage, sandbox }) => {
  // Each pair mixes a left-to-right with a right-to-left letter, so the writing direction changes
  // at nearly every character, which makes the layout costly. 5000 pairs are 10,000 characters
  // without a space.
  const name = "aא".repeat(5000);
  const text = "bب".repeat(5000);
  const { chat_id: chatId } = await sandbox.startChat({ name, text });
  await sandbox.write(chatId, `${text} ada@lind.example`);
  // innerText puts line breaks between blocks, so the longest piece between two breaks is the
  // longest block that the browser lays out as one.
  const getLongestBlock = async () =>
    Math.max(...(await agentPage.locator("body").innerText()).split("\n").map(({ length }) => length));

  await agentPage.goto(`inbox/chats/my/${chatId}`);
  await expect(agentPage.getByRole("article")).toContainText([text, `${text} ada@lind.example`]);
  await expect(agentPage.getByRole("region", { name: "Customer" })).toContainText("aא");
  await agentPage.getByRole("button", { name: "Close chat" }).click();
  await expect(agentPage.getByRole("dialog")).toContainText("aא");
  // To stay below 3000, a text of 10,000 characters has to be split into at least four blocks.
  expect(await getLongestBlock()).toBeLessThan(3000);

  // Closing the chat moves it to the archive, where the list has to cope with the same name.
  await agentPage.getByRole("dialog").getByRole("button", { name: "Close chat" }).click();
  await agentPage.goto("inbox/chats/archive");
  await expect(agentPage.getByRole("button", { name: /^Chat with aא/ })).toBeVisible();
  expect(await getLongestBlock()).toBeLessThan(3000);
});

test("what was written while the connection was gone is there without a reload", async ({ agentPage, sandbox }) => {
  const inbox = inboxOf(agentPage);
  const { chat_id: chatId } = await sandbox.startChat({ name: "Ada Lind", text: "Hello?" });
  await agentPage.goto("inbox/chats/all");
  await inbox.openChat("Ada Lind");
  await waitForConnection(sandbox);
  await agentPage.context().setOffline(true);
  // The browser still lets requests through that it had begun by then, and their responses could hold the message.
  await sandbox.setFaults({ socket: "refuse", fail: [{ match: "/services/", status: 0 }] });
  // Both are written while the agent is cut off: one message in the open chat and one entirely new
  // chat, which have to arrive by way of the catch-up.
  await sandbox.write(chatId, "Anybody there?");
  await sandbox.startChat({ name: "Ben Okoye", text: "I need help too" });
  await expect(agentPage.getByText("You're offline.")).toBeVisible();
  // The offline notice is awaited first. The message must still be missing here, or its later
  // appearance would prove nothing.
  await expect(inbox.messages("Anybody there?")).toHaveCount(0);
  // The faults go before the network returns, so that the first attempt to reconnect can succeed.
  await sandbox.setFaults({});
  await agentPage.context().setOffline(false);
  await expect(inbox.messages("Anybody there?")).toHaveCount(1, { timeout: 60_000 });
  await expect(inbox.listItem("Ben Okoye")).toBeVisible();
});
