/*
 * Plays out ticket conversations from both ends: agents write in the browser, while the sandbox
 * stands for the customer and tells what was received. The page shows what agents see, and the
 * received list proves what left the house, so notes and drafts are checked against it. Text is
 * typed through the keyboard, which makes focus part of what is tested. The second test also
 * breaks the connection and one request on purpose to see how the page recovers.
 */
import type { Page } from "@playwright/test";
import { expect, Teammate, test } from "./support/test";

const getThread = (page: Page) => page.getByRole("log", { name: "Conversation" });

/**
 * Keys go to whatever has the focus, so the click comes first. Text already in the editor is kept.
 */
async function write(page: Page, text: string): Promise<void> {
  await page.getByTestId("message-box").click();
  await page.keyboard.type(text);
}

/**
 * Goes through two menu levels, for instance "Priority" and then "High". The search for the button
 * is limited to the main area, where the first match is used.
 */
async function choose(page: Page, submenu: string, name: string): Promise<void> {
  await page.getByRole("main").getByRole("button", { name: "More actions" }).first().click();
  await page.getByRole("menuitem", { name: submenu }).click();
  await page.getByRole("menuitem", { name }).click();
}

test("a mail is answered; each draft stays with its ticket, and a note never leaves", async ({
  agentPage: page,
  sandbox,
}) => {
  const bob = await sandbox.startTicket({ from: "bob@mail.example", subject: "Invoice", text: "A copy, please" });
  await page.goto(`inbox/tickets/all/${bob.short_id}`);
  const thread = getThread(page);
  const editor = page.getByTestId("message-box");
  // The pattern is tied to the end of the name, where the subject stands after a comma.
  const open = (subject: string) => page.getByRole("button", { name: new RegExp(`, ${subject}$`) }).click();
  // Left unsent on purpose. The draft must be gone from the editor under Fern and be back when
  // Invoice is opened again.
  await write(page, "For Bob");

  const ada = await sandbox.startTicket({ from: "ada@mail.example", subject: "Fern", html: "It is <i>brown</i>" });
  await open("Fern");
  await expect(thread.locator("i")).toHaveText("brown");
  await expect(editor).not.toContainText("For Bob");
  await write(page, "Water it ");
  // Bold starts here, so "less" becomes an element of its own that can be found by its exact text
  // and checked for its weight.
  await page.keyboard.press("ControlOrMeta+b");
  await page.keyboard.type("less");
  await page.getByRole("button", { name: "Send as Pending" }).click();
  await expect(thread.getByText("less", { exact: true })).toHaveCSS("font-weight", "600");
  await expect(thread).toContainText("Status changed - Open to Pending");

  await page
    .getByRole("region", { name: "Message editor" })
    .getByRole("button", { name: "Message", exact: true })
    .click();
  await page.getByRole("menuitemcheckbox", { name: "Note" }).click();
  await write(page, "She drowns them all");
  await page.getByRole("button", { name: "Send", exact: true }).click();
  await expect(thread).toContainText(/She drowns them all\s*Internal note/);

  await open("Invoice");
  await expect(editor).toContainText("For Bob");
  // The list must have exactly one entry, so a note sent to the customer would fail here. Only the
  // start of the text is fixed.
  expect((await sandbox.getTicket(ada.ticket_id)).received).toMatchObject([
    { text: expect.stringMatching(/^Water it less/) },
  ]);
  expect((await sandbox.getTicket(bob.ticket_id)).received).toEqual([]);
});

test("two agents see each other's presence, replies and changes, also after an outage", async ({
  agentPage: nora,
  openAs,
  sandbox,
}) => {
  const { ticket_id } = await sandbox.startTicket({ from: "ada@mail.example", subject: "Fern", text: "It is brown" });
  const tom = await openAs(Teammate.Admin);
  for (const page of [nora, tom]) await page.goto(`inbox/tickets/all/${ticket_id}`);
  const thread = getThread(nora);
  const tomsPresence = nora.getByLabel(/Also viewing: Tom/);
  await expect(tomsPresence).toBeVisible();
  await expect(tom.getByLabel(/Also viewing: Nora/)).toBeVisible();
  // Typing without sending is enough to make the bubble appear at Nora's. It must go away once the
  // reply is out.
  await write(tom, "Water it less");
  await expect(nora.getByTestId("ticket-typing-bubble")).toContainText("Tom");
  await tom.getByRole("button", { name: "Send as Pending" }).click();
  await expect(thread).toContainText("Water it less");
  await expect(nora.getByTestId("ticket-typing-bubble")).toBeHidden();

  // With sockets refused, Tom's change must still be saved and show up in his own window.
  await sandbox.setFaults({ socket: "refuse" });
  await choose(tom, "Priority", "High");
  await expect(getThread(tom)).toContainText("Priority changed - Medium to High by Tom");
  await sandbox.writeToTicket(ticket_id, "Written during the outage");
  await sandbox.setFaults({ socket: "accept" });
  // The change and the mail both fell into the outage and must be caught up in the order they
  // happened. The longer timeout leaves room for reconnecting.
  await expect(thread).toContainText(/Medium to High by Tom.*Written during the outage/, { timeout: 20_000 });
  await expect(tomsPresence).toBeVisible({ timeout: 20_000 });

  // Nora's change hangs and then fails, while Tom and the customer go on.
  let fail = () => {};
  // Takes the resolve function out of the promise, so that the test can decide later when the
  // waiting request fails.
  const failure = new Promise<void>((resolve) => {
    fail = resolve;
  });
  // Holds back changes to the ticket from Nora's page alone. Her other requests go through, and
  // Tom's page has no such route.
  await nora.route(`**/v1/tickets/${ticket_id}`, async (route) => {
    if (route.request().method() !== "PATCH") return route.continue();
    await failure;
    await route.abort();
  });
  // Nora's change is under way before Tom sets the status, so his update reaches her page while
  // hers is undecided.
  await choose(nora, "Priority", "Urgent");
  await choose(tom, "Status", "On hold");
  await expect(thread).toContainText("to On hold by Tom");
  fail();
  await expect(nora.getByText("Couldn't update ticket priority.")).toBeVisible();
  await expect(thread).toContainText("to On hold by Tom");
  await nora.getByRole("main").getByRole("button", { name: "More actions" }).first().click();
  // After the failure the priority must fall back to High, which Tom set during the outage, and
  // not stay at Urgent or return to Medium. Tom's status, which came in meanwhile, must survive
  // the rollback.
  for (const [submenu, current] of [
    ["Priority", "High"],
    ["Status", "On hold"],
  ]) {
    await nora.getByRole("menuitem", { name: submenu }).click();
    await expect(nora.getByRole("menuitem", { name: current }).getByLabel("Current")).toBeVisible();
  }

  await tom.close();
  await expect(tomsPresence).toBeHidden();
});

test("tickets are answered one after the other by keyboard", async ({ agentPage: page, sandbox }) => {
  // The tickets are created at the same time, so their order in the list is open, but the results
  // keep the order of the names.
  const [ada, bob] = await Promise.all(
    ["ada", "bob"].map((name) =>
      sandbox.startTicket({ from: `${name}@mail.example`, subject: "Fern", text: `It is brown, says ${name}` }),
    ),
  );
  const row = (name: string) => page.getByRole("button", { name: `${name}@mail.example, Fern` });
  const editor = page.getByTestId("message-box");
  await page.goto(`inbox/tickets/all/${bob?.short_id}`);
  await expect(editor).toBeVisible();
  // Of the two rows only that of the open ticket can be reached with Tab.
  await expect(row("bob")).toHaveAttribute("tabindex", "0");
  await expect(row("ada")).toHaveAttribute("tabindex", "-1");

  await row("bob").focus();
  await page.keyboard.press("Enter");
  await expect(editor).toBeFocused();
  await page.keyboard.press("ControlOrMeta+k");
  await expect(page.getByRole("dialog", { name: "Link" })).toBeVisible();
  await page.keyboard.press("Escape");
  // Closing the dialog must give the focus back to the editor, because the next text is typed
  // without a click.
  await expect(editor).toBeFocused();
  await page.keyboard.type("Water it less, Bob");
  await page.keyboard.press("ControlOrMeta+Enter");
  await expect(getThread(page)).toContainText("Water it less, Bob");
  // The reply moves its ticket to the top.
  await expect(page.getByRole("button", { name: /, Fern/ }).first()).toHaveAccessibleName(/^bob/);

  await row("ada").focus();
  await page.keyboard.press("Enter");
  await expect(getThread(page)).toContainText("says ada");
  await expect(editor).toBeFocused();
  // The focus is taken out of the editor so that the arrow shortcut is tried from outside it. The
  // next one is pressed from within.
  await editor.blur();
  // Bob's reply put his ticket above Ada's, so up leads to Bob and down back to Ada.
  await page.keyboard.press("Alt+ArrowUp");
  await expect(getThread(page)).toContainText("says bob");
  await expect(editor).toBeFocused();
  await page.keyboard.press("Alt+ArrowDown");
  await expect(getThread(page)).toContainText("says ada");
  await expect(editor).toBeFocused();
  await page.keyboard.type("Water it less, Ada");
  await page.keyboard.press("ControlOrMeta+Enter");
  await expect(getThread(page)).toContainText("Water it less, Ada");

  for (const [ticket, name] of [
    [ada, "Ada"],
    [bob, "Bob"],
  ] as const) {
    const { received } = await sandbox.getTicket(ticket?.ticket_id ?? "");
    // One message each, compared by its first line, since more text may follow. A reply sent to
    // the wrong ticket or sent twice would change the list.
    expect(received.map(({ text }) => text.split("\n")[0])).toEqual([`Water it less, ${name}`]);
  }
});
