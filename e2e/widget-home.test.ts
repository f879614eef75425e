/*
 * Covers ways into the widget other than its plain launcher: a text field beside it, a contact
 * form on a phone, and a home screen with tickets and chat. The shop's look is posted before its
 * page is opened, so that the page loads in that form. Two of the tests disturb the sending, by a
 * dropped request or by leaving the page during a delay, and what the visitor sent is then looked
 * up in the agent's inbox.
 */
import { configure } from "./support/configure";
import { openInbox } from "./support/inbox";
import { expect, test } from "./support/test";
import { widgetOf } from "./support/widget";

test("a visitor writes from beside the launcher, and the message reaches the inbox", async ({
  agentPage,
  sandbox,
  browser,
  origin,
}) => {
  await sandbox.backUpWithAiAgents();
  await openInbox(agentPage, sandbox);
  const shop = await browser.newPage();
  // With the pre-chat form switched off, the first message goes straight into the chat instead of
  // waiting for a name.
  await configure(agentPage, sandbox, "update_form", { type: "prechat", group_id: 0, enabled: false, fields: [] });
  // `shop.request` shares its cookies with the shop's page, so the choice has to be posted before
  // the page loads. The redirect isn't followed, because `goto` opens the page itself.
  await shop.request.post(`${origin}/customer/shop/look`, { form: { launcher: "input" }, maxRedirects: 0 });
  await shop.goto(`${origin}/customer`);

  const field = shop.getByRole("textbox", { name: "Write a message…" });
  await field.click();
  await expect(shop.getByRole("button", { name: "Can I return a plant?" })).toBeVisible();
  // Types key by key, as a visitor would, where `fill` would set the text at once.
  await field.pressSequentially("Do you ship cacti?");
  await field.press("Enter");
  const { messages, button, launcher } = widgetOf(shop);
  await expect(messages).toContainText("Do you ship cacti?");
  await expect(agentPage.getByText("Do you ship cacti?").first()).toBeVisible();

  await button("Minimize window").click();
  await expect(launcher).toBeVisible();
  // Once a chat has begun, minimizing leaves the launcher alone, without the field beside it.
  await expect(field).toHaveCount(0);
  await shop.close();
});

test("on a phone, a problem report with a file survives a failure and becomes a ticket", async ({
  agentPage,
  browser,
  origin,
}) => {
  const shop = await browser.newPage({ viewport: { width: 390, height: 740 } });
  const { frame: widget, button } = widgetOf(shop);
  const press = (name: string) => button(name).click();
  await shop.request.post(`${origin}/customer/shop/look`, { form: { mode: "contact" }, maxRedirects: 0 });
  await shop.goto(`${origin}/customer`);

  await shop.getByRole("button", { name: "Open the contact widget" }).click();
  await press("Contact us");
  await press("Report a problem");
  await widget.getByRole("textbox", { name: "Share the details" }).fill("The cart forgets my fern");
  await widget
    .locator("input[type=file]")
    .setInputFiles({ name: "steps.txt", mimeType: "text/plain", buffer: Buffer.from("1.") });
  await press("Next");
  await widget.getByRole("textbox", { name: "What's your email?" }).fill("ada@example.com");
  // Drops one request to the tickets address, also when it comes from the widget's frame. It is
  // set up just before sending, so the earlier steps of the form are left alone.
  await shop.route(/\/tickets\b/, (route) => route.abort(), { times: 1 });
  await press("Send");
  // The click waits for this button to appear, so it also proves that the failure was shown. The
  // details and the file aren't entered again and must come from the form.
  await press("Send again");
  await expect(widget.getByRole("heading", { name: "Message sent" })).toBeVisible();
  await shop.close();

  await agentPage.goto("inbox/tickets/all");
  await agentPage.getByRole("button", { name: "ada@example.com, Bugreport form" }).click();
  await expect(agentPage.getByText("The cart forgets my fern").first()).toBeVisible();
  await expect(agentPage.getByText("steps.txt").first()).toBeVisible();
});

test("what is on its way when the visitor follows a link arrives once", async ({
  agentPage,
  sandbox,
  browser,
  origin,
}) => {
  await sandbox.backUpWithAiAgents();
  const shop = await browser.newPage({ viewport: { width: 1440, height: 900 } });
  const { frame: widget, button, launcher, composer } = widgetOf(shop);
  const fill = (name: string, text: string) => widget.getByRole("textbox", { name }).fill(text);
  async function leaveAfter(name: string, path: RegExp) {
    // Resolves when the request goes out, not when it is answered. The link is thus followed while
    // the response is still on its way, and the page that waits for it is gone.
    const request = shop.waitForRequest(path);
    await button(name).click();
    await request;
    await shop.getByRole("link", { name: "Pots" }).first().click();
  }
  await shop.request.post(`${origin}/customer/shop/look`, { form: { mode: "home" }, maxRedirects: 0 });
  await shop.goto(`${origin}/customer`);
  await launcher.click();
  await button("Tickets").click();
  await fill("Your name", "Ada");
  await fill("E-mail", "ada@example.com");
  await button("Next").click();
  await fill("Subject", "Crushed moss");
  await fill("Message", "The box was open.");
  await button("Next").click();
  await widget.getByRole("checkbox").click();
  // The delay starts after the form has been filled in, so it holds up the sending and not the
  // steps before.
  await sandbox.setFaults({ delay_ms: 1000 });
  await leaveAfter("Send ticket", /customer\/tickets/);
  // The ticket is sent a second time from the new page, because the first response never arrived.
  // Both requests have to end in one ticket.
  await button("Send ticket").click();
  await expect(widget.getByText("Ticket sent")).toBeVisible();

  await button("Chat").click();
  await fill("Name", "Ada");
  await button("Next").click();
  await leaveAfter("Start the chat", /customer\/events/);
  // Here nothing is pressed again: the chat that was started before leaving has to open by itself
  // on the new page.
  await expect(composer).toBeVisible();
  await expect(button("Start the chat")).toHaveCount(0);
  await shop.close();
  await sandbox.setFaults({});
  await agentPage.goto("inbox/tickets/all");
  // A count of 1 shows both that the ticket arrived and that the repeated sending made no second
  // one.
  await expect(agentPage.getByRole("button", { name: /Crushed moss/ })).toHaveCount(1);
});
