/*
 * Follows forms from the screens where an administrator builds them to the customer who fills them
 * in. Each test sets the forms up on `agentPage`, then opens a shop page with the chat widget as
 * the customer, and finally looks for the answers on the agent's side. The setup must be saved
 * before the widget opens, which is why the editor's helpers wait for a visible sign of success.
 */
import type { Browser, Page } from "@playwright/test";
import { configure } from "./support/configure";
import { inboxOf } from "./support/inbox";
import { expect, test } from "./support/test";
import { widgetOf } from "./support/widget";

/** The forms' screens as an administrator uses them. */
function editorOf(page: Page) {
  // `exact` applies to strings only; a regular expression such as the one for the phone question
  // still matches part of a name.
  const button = (name: string | RegExp) => page.getByRole("button", { name, exact: true });
  return {
    button,
    card: (name: string) => page.getByRole("group", { name, exact: true }),
    // Walks down nested menus: `choose("Add element", "Customer field", "Company")` clicks the
    // button, then two menu items in turn. It relies on nothing but roles and names, so it works
    // in the inbox as well.
    async choose(menu: string, ...path: string[]) {
      await button(menu).click();
      for (const name of path) await page.getByRole("menuitem", { name, exact: true }).click();
    },
    // Returns only once the Cancel button has gone, so that a navigation right after it doesn't
    // cut the saving short.
    async save(label = "Save and publish") {
      await button(label).click();
      await expect(button("Cancel")).toBeHidden();
    },
    // Expects the switch to be off beforehand, since a click on one that is on would turn it off
    // and fail the last check. An earlier notice may still be on screen, hence `last()`.
    async showInWidget() {
      const toggle = page.getByRole("switch", { name: "Show in widget" });
      await toggle.click();
      await expect(page.getByText("Changes saved.").last()).toBeVisible();
      await expect(toggle).toBeChecked();
    },
  };
}

/**
 * `browser.newPage` creates a context of its own, so the customer shares no cookies or storage
 * with the agent. `path` is the shop page the customer enters on. The caller closes `shop`.
 */
async function openWidget(browser: Browser, origin: string, path = "/") {
  const shop = await browser.newPage();
  const { frame: widget, launcher, composer, button } = widgetOf(shop);
  await shop.goto(`${origin}/customer/shop`);
  await shop.getByLabel("First page").fill(path);
  await shop.getByRole("button", { name: "Enter the shop" }).click();
  await launcher.click();
  return {
    shop,
    widget,
    press: (name: string) => button(name).click(),
    // Filling the composer focuses it, so the Enter that follows goes there although it sits in a
    // frame.
    async write(text: string) {
      await composer.fill(text);
      await shop.keyboard.press("Enter");
    },
  };
}

test("a customer meets the forms that were built for before, during and after a chat", async ({
  agentPage: page,
  browser,
  origin,
}) => {
  // Triples the timeout, as the test goes through many screens.
  test.slow();
  const { button, card, choose, save, showInWidget } = editorOf(page);
  await page.goto("settings/customers/privacy-notice");
  await card("Privacy notice").getByRole("textbox").fill("We keep chats for a year.");
  await showInWidget();

  await page.getByRole("link", { name: "Chat forms" }).click();
  await choose("Add element", "Team routing");
  // Leaves a single option, so that only one needs a name and a team.
  await button("Remove option 2").click();
  await page.getByLabel("Option 1 name").fill("Buying plants");
  await page.getByRole("combobox", { name: "Assign team for Option 1" }).click();
  await page.getByRole("option", { name: "Sales" }).click();
  await save();

  await page.getByRole("tab", { name: "Post-chat form" }).click();
  await page.getByRole("combobox", { name: "Set up for team" }).click();
  await page.getByRole("option", { name: "Sales" }).click();
  // The team's own form lacks this card. Waiting for it to go makes sure that the element below is
  // added to the Sales form and not to the general one.
  await expect(card("Did we solve your case?")).toBeHidden();
  await choose("Add element", "Short answer");
  await save("Save as draft");
  await showInWidget();

  await page.getByRole("link", { name: "Custom forms" }).click();
  await button("New form").click();
  await page.getByLabel("Form name").fill("About you");
  await choose("Add element", "Customer field", "Company");
  await page.getByPlaceholder("Enter question for Company").fill("Where do you work?");
  await choose("Add element", "Customer field", "Light at home");
  await page.getByPlaceholder("Enter question for Light at home").fill("How bright is it there?");
  await save();
  // The heading changes once the form exists, and the inbox can offer it by name only then.
  await expect(page.getByRole("heading", { name: "Edit custom form" })).toBeVisible();

  // From here on two people act in turn: `page` is the agent, `widget` the customer.
  const { shop, widget, press } = await openWidget(browser, origin);
  await widget.getByLabel("Name").fill("Ada Lind");
  await press("Next");
  // The customer sees the option's name and not the team behind it. "Buying plants" leads to
  // Sales, and this decides which form closes the chat.
  await widget.getByLabel("Choose a department").selectOption({ label: "Buying plants" });
  await expect(widget.getByText("We keep chats for a year.").first()).toBeVisible();
  await press("Start the chat");

  await page.getByRole("link", { name: "Inbox" }).first().click();
  const inbox = inboxOf(page);
  await inbox.openChat("Ada Lind");
  await expect(page.getByText("Buying plants").first()).toBeVisible();
  await choose("Add form or file", "Add form", "About you");
  // Sending the message is what delivers the form chosen above.
  await inbox.write("A few questions first");
  await widget.getByLabel("Where do you work?").fill("Lind & Daughters");
  await widget.getByRole("radio", { name: "Half shade" }).check();
  await press("Submit");
  // Both customer fields count: the company that was typed and the light that was picked.
  await expect(page.getByText("2 of 2 answered")).toBeVisible();
  // Once among the answers, and once in the customer's details.
  await expect(page.getByText("Lind & Daughters")).toHaveCount(2);

  await press("Open menu");
  await widget.getByRole("menuitem", { name: "Close the chat" }).click();
  await widget.getByRole("dialog").getByRole("button", { name: "Close the chat" }).click();
  await widget.getByRole("radio", { name: /good/i }).check();
  await press("Next");
  // Only the Sales team asks this.
  await widget.getByLabel("How was your experience today?").fill("Quick and kind");
  await press("Submit");
  await expect(page.getByText("Quick and kind")).toBeVisible();
  await shop.close();
});

test("a customer who gets no reply is asked for an e-mail address", async ({
  agentPage: page,
  sandbox,
  browser,
  origin,
}) => {
  test.slow();
  await sandbox.backUpWithAiAgents();
  const { card, showInWidget } = editorOf(page);
  await page.goto("settings/forms/no-response");
  await card("Message").getByRole("textbox").fill("We're repotting. Where can we reach you?");
  await showInWidget();
  // The shortest wait that the screen offers is a minute.
  const properties = { chats: { no_response_form_timeout: 0 } };
  await configure(page, sandbox, "update_group_properties", { group_id: 0, properties });

  const { shop, widget, press } = await openWidget(browser, origin);
  await widget.getByLabel("Name").fill("Ada Lind");
  await press("Next");
  // The customer writes nothing more and no agent answers; with the wait at 0, the form is due
  // straight away.
  await press("Start the chat");
  await widget.getByRole("textbox", { name: /We're repotting/ }).fill("ada@example.com");
  await press("Submit an email");
  await expect(widget.getByText("Thanks! We'll get back to you as soon as we can.")).toBeVisible();

  await page.getByRole("link", { name: "Inbox" }).first().click();
  await inboxOf(page).openChat("Ada Lind");
  await expect(page.getByText("ada@example.com").first()).toBeVisible();
  await shop.close();
});

test("while nobody is available, the widget asks for contact details or shows the ticket form", async ({
  agentPage: page,
  sandbox,
  browser,
  origin,
}) => {
  test.slow();
  const { button, card, choose, save } = editorOf(page);
  // The Orders team has no AI agent, and serves the page about returns.
  await page.goto("settings/forms/offline?group=2");
  // Narrowed to the first text box, since an action on several matches would throw.
  await card("Email").getByRole("textbox").first().fill("Where should we write to?");
  await button(/Would you rather get a call/).click();
  await card("Phone number").getByRole("textbox").fill("May we call you?");
  await save("Save changes");
  // Takes the only agent's page out of the application, so that nobody is available when the
  // customer comes. It has to follow the save.
  await page.goto("about:blank");

  // "/returns" puts the customer with the Orders team, whose form was edited above.
  const first = await openWidget(browser, origin, "/returns");
  // In this mode the customer writes first, and the questions about contact details come as a
  // reply.
  await first.write("Do you ship cacti?");
  await first.widget.getByRole("textbox", { name: "Where should we write to?" }).fill("bo@example.com");
  await first.press("Submit an email");
  await expect(first.widget.getByText("May we call you?").first()).toBeVisible();
  await first.shop.close();

  // The second half switches the same team from contact details to tickets, so the widget is
  // opened afresh afterwards.
  await page.goto("settings/chat-availability");
  await page.getByText("Turn it into a ticket").click();
  await save("Save changes");
  await page.goto("settings/forms/offline?group=2");
  await choose("Add element", "Short answer");
  await page.getByText("Send messages to an external email address").click();
  await page.getByLabel("Enter an email address").fill("night@example.com");
  await save();
  // The agent leaves again, because changing the settings had brought them back.
  await page.goto("about:blank");

  // Now the form comes before any message, one step at a time, with the added short answer after
  // the standard questions.
  const { shop, widget, press } = await openWidget(browser, origin, "/returns");
  await widget.getByLabel("Name").fill("Ada Lind");
  await widget.getByLabel("Email").fill("ada@example.com");
  await press("Next");
  await widget.getByLabel("Subject").fill("Cacti by post");
  await press("Next");
  await widget.getByLabel("Leave us a note.").fill("Do you ship them?");
  await press("Next");
  await widget.getByLabel("How can we help you?").fill("With a price");
  await press("Leave a message");
  await expect(widget.getByText("All set!")).toBeVisible();
  await shop.close();

  // Looks for the reply to the added question in the text, which shows that the mail carries the
  // extra element and not just the subject and note.
  const copy = { to: "night@example.com", subject: "Cacti by post", text: expect.stringContaining("With a price") };
  // One matching mail is enough; others may be in the list.
  expect(await sandbox.call("GET", "emails")).toContainEqual(expect.objectContaining(copy));
  await page.goto("inbox/tickets/all");
  await expect(page.getByText("Cacti by post").first()).toBeVisible();
});
