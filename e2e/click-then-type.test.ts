/*
 * Checks where keys go right after a click, a shortcut or a change of page: into the open
 * conversation's message, into the field that was asked for, or nowhere. The text is typed with
 * `page.keyboard`, which serves whatever has the focus, whereas `fill` would focus its target
 * itself and hide a lost caret. `expectTextAfter` puts a whole table of presses through one such
 * check. `delayCode` and the sandbox's faults stretch the moments in which a panel, a form or a
 * ticket is still loading.
 */
import type { Page } from "@playwright/test";
import type { SandboxControl } from "../sandbox/testing/control-client";
import { openInbox } from "./support/inbox";
import { expect, test } from "./support/test";
import { widgetOf } from "./support/widget";

const TEXT = "Well, it is so. Isn't it?";

/** The presses that lead back to the conversation. None of them is a field. */
type Presses = Record<string, (page: Page) => Promise<void>>;

/**
 * Where several buttons share a name, `last` takes the one furthest on in the document. `exact`
 * has no effect on a regular expression.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole("button", { name, exact: true }).last();

async function chooseFrom(page: Page, menu: string, item: string | RegExp): Promise<void> {
  await button(page, menu).click();
  // Entries about a message or a note can be ticked and so have another role. A regular expression
  // is tested by its source text: /note/i becomes "/note/i", which contains "note", while "Copy
  // chat link" stays a plain entry.
  await page.getByRole(/message|note/i.test(String(item)) ? "menuitemcheckbox" : "menuitem", { name: item }).click();
}

/** As on the first visit over a slow line. */
const delayCode = (page: Page) =>
  page.route("**/*.js", async (route) => {
    await new Promise((resolve) => setTimeout(resolve, 300));
    await route.continue();
  });

async function expectTextAfter(presses: Presses, page: Page, getText: () => Promise<string | null>): Promise<void> {
  // The presses run in the order of the table and on the same page, so each one starts from the
  // state that the one before it left.
  for (const [name, press] of Object.entries(presses)) {
    await test.step(name, async () => {
      await press(page);
      // Nobody types while the menu that they have clicked is still there.
      await expect(page.getByRole("menu")).toHaveCount(0);
      await page.keyboard.type(TEXT, { delay: 20 });
      await expect.poll(getText).toContain(TEXT);
      // The text is removed by keyboard, which works only if the focus is still in the box. If it
      // stayed, the next press would pass on the text of this one.
      await page.keyboard.press("ControlOrMeta+a");
      await page.keyboard.press("Delete");
      await expect.poll(getText).not.toContain(TEXT);
    });
  }
}

test("what is typed after a click in a chat lands in its message", async ({ agentPage: page, sandbox }) => {
  const { customer_id } = await sandbox.startChat({ name: "Ada Quill", text: "Where is my fern?" });
  await sandbox.placeOrder(customer_id);
  const inbox = await openInbox(page, sandbox);
  const presses: Presses = {
    "its row": () => inbox.openChat("Ada Quill"),
    "its menu": (at) => chooseFrom(at, "Chat actions", "Copy chat link"),
    "a message of the customer": (at) => at.getByText("Where is my fern?").last().click(),
    "the room beside the customer's name": (at) =>
      at.getByRole("region", { name: "Customer", exact: true }).click({ position: { x: 250, y: 26 } }),
    "an order, closed again": async (at) => {
      await at.getByRole("button", { name: /1 order/ }).click();
      await button(at, "Close drawer").click();
    },
    "the customer's address, saved with Enter": async (at) => {
      await at.getByText("Add email").click();
      await at.keyboard.type("ada@mail.example");
      await at.keyboard.press("Enter");
      // The address has to be saved before the typing starts, or the text could still meet the
      // open field.
      await expect(at.getByText("ada@mail.example").first()).toBeVisible();
    },
    "a folded card": (at) => button(at, "Chat info").click(),
    "a look into the Copilot": async (at) => {
      await button(at, "Copilot").click();
      // Without this wait, "Details" could be pressed before the Copilot had taken the focus, and
      // there would be nothing to win back.
      await expect(at.getByRole("textbox", { name: "Ask Copilot" })).toBeFocused();
      await button(at, "Details").click();
    },
  };
  await expectTextAfter(presses, page, () => inbox.textbox.textContent());
  // Selecting and deleting in the later steps must not have reached the address that was saved in
  // an earlier one.
  await expect(page.getByText("ada@mail.example").first()).toBeVisible();

  await button(page, "Copilot").click();
  await page.keyboard.type(TEXT, { delay: 20 });
  await expect(page.getByRole("textbox", { name: "Ask Copilot" })).toHaveValue(TEXT);
  // The rest of the question isn't for the customer.
  await button(page, "Details").click();
  await page.keyboard.type(TEXT, { delay: 20 });
  await expect(inbox.textbox).toHaveText("");
});

async function openAdasChat(page: Page, sandbox: SandboxControl) {
  await sandbox.startChat({ name: "Ada Quill", text: "Where is my fern?" });
  const inbox = await openInbox(page, sandbox);
  await inbox.openChat("Ada Quill");
  return inbox;
}

test("a tag and a question for the Copilot stay out of the message while their fields open", async ({
  agentPage: page,
  sandbox,
}) => {
  const inbox = await openAdasChat(page, sandbox);
  // The part of the page that holds the tags has to be there before its shortcut is pressed.
  await button(page, "Add tag").waitFor();
  const copilot = page.getByRole("textbox", { name: "Ask Copilot" });
  await button(page, "Copilot").click();
  await expect(copilot).toBeFocused();

  await inbox.textbox.click();
  await page.keyboard.press("Control+Shift+L");
  // The keys follow the shortcut at once, and the focus is checked only afterwards, so that they
  // fall into the time in which the field opens.
  await page.keyboard.type("re", { delay: 20 });
  await expect(page.getByRole("textbox", { name: "Search tags" })).toBeFocused();
  await expect(inbox.textbox).toHaveText("");
  // Starts the search over, so that the exact value checked below doesn't depend on how much of
  // "re" arrived in the field.
  await page.keyboard.press("ControlOrMeta+a");
  await page.keyboard.type("refund", { delay: 20 });
  await expect(page.getByRole("textbox", { name: "Search tags" })).toHaveValue("refund");
  await page.keyboard.press("Escape");
  await expect(inbox.textbox).toBeFocused();

  // The Copilot is behind a drawer now.
  await chooseFrom(page, "Chat actions", "Create ticket");
  await expect(page.getByRole("textbox", { name: "Subject" })).toBeFocused();
  await inbox.textbox.click();
  // The shortcut has to bring the Copilot out from behind the ticket's form, and the message must
  // get none of the question in the meantime.
  await page.keyboard.press("ControlOrMeta+/");
  await page.keyboard.type("Is she new", { delay: 20 });
  await expect(inbox.textbox).toHaveText("");
});

test("the search for an emoji stays out of the message while its panel loads", async ({ agentPage: page, sandbox }) => {
  const inbox = await openAdasChat(page, sandbox);
  await delayCode(page);
  await button(page, "Add emoji").click();
  await page.keyboard.type("heart", { delay: 20 });
  await expect(page.getByRole("dialog", { name: "Emoji picker" })).toBeVisible();
  await expect(inbox.textbox).toHaveText("");
});

test("a drawer that comes back with its chat leaves the focus to the message", async ({ agentPage: page, sandbox }) => {
  const { customer_id } = await sandbox.startChat({ name: "Ada Quill", text: "Where is my fern?" });
  await sandbox.placeOrder(customer_id);
  const inbox = await openInbox(page, sandbox);
  const drawer = page.getByRole("region", { name: "Details drawer" });
  await inbox.openChat("Ada Quill");
  await page.getByRole("button", { name: /1 order/ }).click();
  // The drawer takes the focus here because the agent has opened it. When it comes back along with
  // its chat below, nobody has asked for it, so the focus belongs to the message.
  await expect(drawer).toBeFocused();
  // Goes to the neighbouring chat, which has no open drawer, and then back to Ada's.
  await page.keyboard.press("Alt+ArrowDown");
  await expect(drawer).toBeHidden();
  await page.keyboard.press("Alt+ArrowUp");
  await expect(drawer).toBeVisible();
  await page.keyboard.type(TEXT, { delay: 20 });
  await expect(inbox.textbox).toHaveText(TEXT);
});

/** Opens the tickets with one of Ada above one of Ben. Returns the box for the reply. */
async function openTickets(page: Page, sandbox: SandboxControl) {
  // The tickets are started one after the other, so that Ada's is the newer one and comes first in
  // the list.
  for (const name of ["Ben", "Ada"]) await sandbox.startTicket({ from: `${name}@mail.example`, name, text: "Hello" });
  await page.goto("inbox/tickets/all");
  const reply = page.getByTestId("message-box");
  await reply.waitFor();
  return reply;
}

test("what is typed after a click in a ticket lands in its reply, and a note stays one", async ({
  agentPage: page,
  sandbox,
}) => {
  const reply = await openTickets(page, sandbox);
  const presses: Presses = {
    "its customer's name in the list": (at) => at.getByText("Ben", { exact: true }).first().click(),
    "another ticket, clicked twice": (at) => at.getByText("Ada", { exact: true }).first().dblclick(),
    "its menu": (at) => chooseFrom(at, "More actions", "Copy ticket link"),
    "the original of its e-mail": async (at) => {
      await at.getByRole("article").hover();
      await at.getByRole("article").getByRole("button", { name: "More actions" }).click();
      await at.getByRole("menuitem", { name: "Show original" }).click();
      // This click lands in the document of a frame, which would keep the keys to itself if the
      // focus stayed there.
      await at.frameLocator('[title="Original message"]').getByText("Hello").click();
    },
    "the formatting toolbar": (at) => button(at, "Text formatting").click(),
    "the choice of a note": (at) => chooseFrom(at, "Message", /note/i),
  };
  await expectTextAfter(presses, page, () => reply.textContent());
  // The choice of a note is the last entry of the table, so the box must still be a private note
  // after text was typed into it and deleted.
  await expect(page.getByRole("textbox", { name: "Private note" })).toBeVisible();
});

test('"#" opens the canned responses of a ticket that was clicked', async ({ agentPage: page, sandbox }) => {
  await openTickets(page, sandbox);
  const open = (name: string) => page.getByRole("button", { name: new RegExp(`^${name}, `) }).click();
  // The pauses cover keys that follow the click at once and keys that come when the ticket has had
  // half a second to settle.
  for (const [name, pause] of [
    ["Ben", 0],
    ["Ada", 500],
  ] as const) {
    await open(name);
    await page.waitForTimeout(pause);
    await page.keyboard.type("#re", { delay: 20 });
    await expect(page.getByRole("dialog", { name: "Canned responses picker" })).toBeVisible();
    await page.keyboard.press("Escape");
  }
});

test("a conversation that is opened from elsewhere gets the caret", async ({ agentPage: page }) => {
  await page.goto("customers/contacts/all");
  await page.getByText("emma.wilson@example.com").first().click();
  const ticket = page.getByRole("link", { name: /Cracked pot/ });
  // The link has to be there before the scripts are slowed, so that the delay falls on the ticket
  // and not on the contact's page.
  await ticket.waitFor();
  await delayCode(page);
  await ticket.click();
  await expect(page.getByTestId("message-box")).toBeFocused();
});

test("a greeting goes to the customer who was picked by the shortcut, also if that is the first press", async ({
  agentPage: page,
  sandbox,
}) => {
  await sandbox.startChat({ name: "Ada Quill", text: "Where is my fern?", assign: "queue" });
  const inbox = await openInbox(page, sandbox);
  // The box is awaited but not clicked, because the shortcut has to work as the first press on the
  // page.
  await inbox.textbox.waitFor();
  await page.keyboard.press("Control+Shift+G");
  await expect(inbox.textbox).toBeFocused();
  await page.keyboard.type(TEXT, { delay: 20 });
  await expect(inbox.textbox).toHaveText(TEXT);
});

test("what is typed for a new ticket's subject stays out of the chat's message while the form loads", async ({
  agentPage: page,
  sandbox,
}) => {
  const inbox = await openAdasChat(page, sandbox);
  await delayCode(page);
  // Slow answers come on top of the slow scripts. The 25 characters of TEXT take about 500 ms at
  // 20 ms each, so much of the text is typed while the form is still on its way.
  await sandbox.setFaults({ delay_ms: 400 });
  await chooseFrom(page, "Chat actions", "Create ticket");
  await page.keyboard.type(TEXT, { delay: 20 });
  await expect(page.getByRole("textbox", { name: "Subject" })).toBeFocused();
  await expect(inbox.textbox).toHaveText("");
});

test("a ticket that opens by itself gets nothing until somebody presses something", async ({ agentPage: page }) => {
  await page.goto("inbox/tickets/all");
  const reply = page.getByTestId("message-box");
  await reply.waitFor();
  await page.getByTestId("ticket-view-nav-item-unassigned").click();
  // The dot asks for something after the last slash, so the wait ends when the page has opened a
  // ticket of its own accord.
  await page.waitForURL(/tickets\/unassigned\/./);
  await page.keyboard.type(TEXT, { delay: 20 });
  // "is" occurs in TEXT, so even a part of the sentence would be noticed here.
  await expect(reply).not.toContainText("is");
  // A press within the conversation is enough for the same keys to count from now on.
  await page.getByRole("log").click();
  await page.keyboard.type(TEXT, { delay: 20 });
  await expect(reply).toContainText(TEXT);
});

test("what is typed after a click on a ticket stays out of the one that the page has just opened", async ({
  agentPage: page,
  sandbox,
}) => {
  const reply = await openTickets(page, sandbox);
  await sandbox.setFaults({ delay_ms: 300 });
  // Slows down the computer, too: the ticket that is left would otherwise go within a few milliseconds.
  const devTools = await page.context().newCDPSession(page);
  await devTools.send("Emulation.setCPUThrottlingRate", { rate: 4 });
  // Goes on as soon as the navigation is committed, without waiting for the page to load, so that
  // the click on Ben comes early, while the ticket that opened by itself is still there.
  await page.goto("inbox/tickets/all", { waitUntil: "commit" });
  await reply.waitFor();
  await page.getByText("Ben", { exact: true }).first().click();
  await page.keyboard.type(TEXT);
  // The reply box has the same test id in each ticket, so the recipient has to show that this one
  // is Ben's. The full text must be in it, with no first letters lost to the other ticket.
  await expect(page.getByRole("region", { name: "Message editor" }).getByText("Ben@mail.example")).toBeVisible();
  await expect(reply).toHaveText(TEXT);
});

test("while a ticket is moved away, what is typed reaches neither it nor the next one", async ({
  agentPage: page,
  sandbox,
}) => {
  const reply = await openTickets(page, sandbox);
  // Or the rest of the page's code would wait for slow requests, and the next request for that.
  await page.waitForLoadState("networkidle");
  await page.getByText("Ada", { exact: true }).first().click();
  const recipient = page.getByRole("region", { name: "Message editor" }).getByText("@mail.example").first();
  // In the first round the move fails once with status 400, so Ada's ticket has to come back. In
  // the second it succeeds, and Ben's ticket takes its place. `name` says whose ticket is expected
  // at the end of a round.
  for (const [fail, name] of [[[{ match: "/silo", status: 400, times: 1 }], "Ada"] as const, [[], "Ben"] as const]) {
    // `as const` makes the list of failures read-only, so a plain copy is passed on.
    await sandbox.setFaults({ delay_ms: 400, fail: [...fail] });
    await chooseFrom(page, "More actions", "Move to");
    await page.getByRole("menuitem", { name: "Move to Archive" }).click();
    // From here on the ticket is being moved and no box is open, which is the time in which the
    // keys have to come to nothing.
    await expect(reply).toBeHidden();
    // `keyboard.type` would wait for a busy page between two keys, which is a pause.
    const keys = [..."so it is"].map(async (key, index) => {
      // For Ben, the eight keys are spread from 0 to 700 ms and so reach beyond the delay of 400
      // ms. For Ada they are pressed together, without a pause.
      await page.waitForTimeout(name === "Ben" ? index * 100 : 0);
      await page.keyboard.press(key);
    });
    await Promise.all(keys);
    await expect(recipient).toHaveText(`${name}@mail.example`);
    await expect(reply).toBeFocused();
    // This allows for blanks or line breaks in an empty editor, but for no letter of what was
    // typed.
    await expect(reply).toHaveText(/^\W*$/);
  }
});

test("the next ticket can be answered while a reply to the last one is being sent", async ({
  agentPage: page,
  sandbox,
}) => {
  await sandbox.startTicket({ from: "Ben@mail.example", name: "Ben", text: "Hello" });
  const { ticket_id } = await sandbox.startTicket({ from: "Ada@mail.example", name: "Ada", text: "Hello" });
  await page.goto("inbox/tickets/all");
  await button(page, "Show list options").click();
  await page.getByText("Table layout").click();
  await page.getByRole("row").getByText("Ada", { exact: true }).click();
  const reply = page.getByTestId("message-box");
  await expect(reply).toBeFocused();
  await page.keyboard.type("On its way");
  // Set only after the text is typed, so that the delay falls on the sending and on what follows
  // it.
  await sandbox.setFaults({ delay_ms: 600 });
  await page.keyboard.press("ControlOrMeta+Enter");
  // The double click has to end at Ben's ticket, the one after Ada's, and go no further.
  await button(page, "Next ticket").dblclick();
  await expect(page.getByRole("region", { name: "Message editor" }).getByText("Ben@mail.example")).toBeVisible();
  await expect(reply).toBeFocused();
  await page.keyboard.type(TEXT, { delay: 20 });
  await expect(reply).toHaveText(TEXT);
  // The reply arrives late because of the delay, hence the polling. An array must match in length
  // too, so a reply that was sent twice would fail here.
  await expect.poll(async () => (await sandbox.getTicket(ticket_id)).received).toMatchObject([{ text: "On its way" }]);
});

test("whoever comes to a control by keyboard presses it, and text stays out of the conversation", async ({
  agentPage: page,
  sandbox,
}) => {
  const { textbox } = await openInbox(page, sandbox);
  await textbox.click();
  // Until the editor has followed the click.
  await page.waitForTimeout(200);
  await page.keyboard.press("Shift+Tab");
  await page.keyboard.press("Shift+Tab");
  // Keeps hold of whichever control the two steps back have reached, so its name needn't be known.
  // The same element must have the focus after the typing, which shows that letters don't move the
  // caret away from a control that was reached by keyboard.
  const pressed = await page.evaluateHandle(() => document.activeElement);
  await page.keyboard.type("ab");
  expect(await pressed.evaluate((element) => element === document.activeElement)).toBe(true);
  await expect(textbox).toHaveText("");
});

test("a narrow window's list goes on at the ticket that was left", async ({ agentPage: page }) => {
  // At this width the ticket takes the place of the list, which is why there is a way back to it.
  await page.setViewportSize({ width: 683, height: 500 });
  await page.goto("inbox/tickets/all");
  const row = page.getByRole("button", { name: /Quote for our new office/ });
  await row.click();
  await button(page, "Back to list").click();
  await expect(row).toBeFocused();
});

test("a visitor of the shop finds the caret in the form and then in the chat", async ({ browser, origin, sandbox }) => {
  const shop = await browser.newPage();
  // These are only locators, so they can be made before the shop is loaded.
  const { frame, launcher, composer, button } = widgetOf(shop);
  await shop.goto(`${origin}/customer`);
  await sandbox.setFaults({ delay_ms: 800 });
  await launcher.click();
  // While the form is held up, the frame itself has to have the focus. Its name field can then
  // take over without another click.
  await expect(shop.locator("iframe[title='Chat widget']")).toBeFocused();
  await expect(frame.getByRole("textbox", { name: "Name" })).toBeFocused();
  await shop.keyboard.type("Ada Quill", { delay: 20 });
  await shop.keyboard.press("Enter");
  await button("Start the chat").click();
  await expect(composer).toBeFocused();
  await shop.keyboard.type(TEXT, { delay: 20 });
  await expect(composer).toHaveValue(TEXT);
  // A look at the menu chooses nothing in it.
  await button("Open menu").click();
  await shop.keyboard.type(" can you", { delay: 20 });
  await button("Open menu").click();
  await shop.keyboard.type("Yes", { delay: 20 });
  // " can you" was typed while the menu was open and is missing here, while "Yes" came after the
  // menu was closed and follows TEXT directly.
  await expect(composer).toHaveValue(`${TEXT}Yes`);
  await shop.close();
});
