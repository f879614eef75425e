/*
 * Drives a ticket's details panel in a browser against a sandbox backend, and checks both what the
 * panel shows and what the API then holds. Most tests start with `openTicket`, which opens a
 * workspace, creates a ticket by mail and renders its route. The `read` it returns asks the API
 * for that ticket, so an assertion doesn't rest on what the screen claims. Faults set in the
 * sandbox make chosen requests fail or lag, or cut the socket. The last test is a table for
 * `resolveTicketSourceTarget` and renders nothing.
 */
import { expect, onTestFinished, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { unwrap } from "@/foundation/http/api-client";
import { fernholtAgentQuery } from "@/services/fernholt/agents/agents.get";
import { fernholtAgentsClient } from "@/services/fernholt/agents/agents.instance";
import { TicketSilo } from "@/services/fernholt/fernholt-api.types";
import { ticketTagsClient } from "@/services/fernholt/tags/tags.instance";
import { ticketingTeamsClient } from "@/services/fernholt/teams/teams.instance";
import { ticketingTeams } from "@/services/fernholt/teams/teams.list";
import { ticketsClient } from "@/services/fernholt/tickets/tickets.instance";
import type { Ticket } from "@/services/fernholt/tickets/tickets.types";
import { openWorkspace, renderScreen, sandbox, Teammate } from "@/testing/render-screen";
import { ticketRoutes } from "../testing/ticket-routes";
import { resolveTicketSourceTarget } from "./ticket-source-target";

/**
 * Locators are looked up when used, so they can be defined before anything is rendered.
 */
const details = page.getByRole("complementary", { name: "Details" });
/**
 * Without `exact`, names match by substring, and "Team" would also find the "Teammate" row.
 */
const row = (name: string) => details.getByRole("group", { name, exact: true });
const button = (name: string) => page.getByRole("button", { name, exact: true });
/**
 * The sender becomes the ticket's contact, which the recipients test counts on when it enters the
 * same address in capitals.
 */
const mail = (text = "Hello") => sandbox.startTicket({ from: "ada@example.com", subject: "Question", text });

/**
 * `prepare` runs once the ticket exists but before the screen renders, so the first render already
 * shows what it did, such as a CC list or a move to the archive.
 */
async function openTicket(prepare?: (id: string) => Promise<unknown>, as?: string) {
  await openWorkspace({ as });
  const { ticket_id: id } = await mail("Where is my invoice?");
  await prepare?.(id);
  const screen = await renderScreen(ticketRoutes, { at: `/inbox/tickets/all/${id}`, width: 1400 });
  // The first screen of a file takes long on a busy machine, and isn't part of any step's time.
  await expect.element(row("Status")).toBeVisible();
  // Each call of `read` makes a request, so `expect.poll(read)` can wait for a save that is still
  // under way.
  return { id, screen, read: () => unwrap(ticketsClient().get(id)) };
}

test("status and ticket fields are saved, a refused value is taken back, and an edit stays with its ticket", async () => {
  const { id, screen, read } = await openTicket();
  await row("Status").getByText("Open").click();
  await page.getByRole("option", { name: "On hold" }).click();
  await row("Resolution").getByText("Add value").click();
  await page.getByRole("option", { name: "Refund" }).click();
  // Selecting an option saves it without a further button, so both edits are awaited together on
  // the backend.
  await expect.poll(read).toMatchObject({ status: "onhold", customFields: { resolution: "Refund" } });

  // `times: 1` spends the fault on a single PATCH of this ticket; later ones would go through
  // again.
  await sandbox.setFaults({ fail: [{ match: `/v1/tickets/${id}`, method: "PATCH", status: 400, times: 1 }] });
  await row("Order number").getByText("Add value").click();
  await userEvent.keyboard("A-1{Enter}");
  await expect.element(page.getByText("Couldn't update ticket field.")).toBeVisible();
  // The row is back at "Add value" after the refusal, yet opening it offers the typed "A-1" again,
  // so the input isn't lost.
  await row("Order number").getByText("Add value").click();
  await expect.element(row("Order number").getByRole("textbox")).toHaveValue("A-1");
  // The editor still holds "A-1" while the route changes to a second ticket, which must not
  // inherit it.
  const other = await mail();
  await screen.router.navigate(`/inbox/tickets/all/${other.ticket_id}`);
  // Waiting for the other ticket's ID first makes sure that the next check reads the new ticket
  // and not the one being left.
  await expect.element(row("Ticket ID")).toHaveTextContent(other.short_id);
  await expect.element(row("Order number")).toHaveTextContent("Add value");
});

test("moving a ticket to a team without its teammate unassigns it", async () => {
  const { read } = await openTicket();
  await row("Teammate").getByText("Unassigned").click();
  await page.getByRole("option", { name: /Nora/ }).click();
  // The assignment has to be stored before the team changes; otherwise `agent: null` below could
  // be the state from before Nora was picked.
  await expect.poll(read).toMatchObject({ assignment: { agent: { name: "Nora Lindqvist" } } });
  const me = await fernholtAgentQuery.ensure();
  // Takes the first team that isn't among the current agent's own teams.
  const teamId = (await ticketingTeams.list.ensure()).find((id) => !me.teamIDs.includes(id)) ?? "";
  await row("Team").getByText("General").click();
  await page.getByRole("option", { name: (await ticketingTeams.record.ensure(teamId)).name }).click();
  // A single choice in the "Team" row has to change both parts: the team is set and the teammate
  // cleared.
  await expect.poll(read).toMatchObject({ assignment: { team: { ID: teamId }, agent: null } });
});

test("a suggested tag is added, and a refused removal brings it back", async () => {
  const { read } = await openTicket();
  await details.getByRole("button", { name: "invoice", exact: true }).click();
  // The tag must be stored before going on, because the fault below takes its ID from the ticket.
  await expect.poll(async () => (await read()).tagIDs).toHaveLength(1);
  await expect.element(button("Remove invoice")).toBeInTheDocument();
  // There is no `times` here, so the removal keeps failing for as long as the fault is set.
  await sandbox.setFaults({ fail: [{ match: `tags/${(await read()).tagIDs[0]}`, status: 500 }] });
  await button("Add tag").click();
  // The tag is already on the ticket, so picking it in the menu asks for its removal.
  await page.getByRole("menuitemcheckbox", { name: "invoice" }).click();
  await expect.element(page.getByText("Couldn't remove tag: invoice.")).toBeVisible();
  await expect.element(button("Remove invoice")).toBeInTheDocument();
});

test("the cards below the recent conversations stay in place while these load", async () => {
  await openWorkspace({ history: true });
  const { ticket_id } = await sandbox.startTicket({ from: "emma.wilson@example.com", text: "My points?" });
  // The delay is set after the ticket has been created, so it slows the loading of the screen and
  // not the setup.
  await sandbox.setFaults({ delay_ms: 100 });
  // A set keeps each distinct position once: tops of 640, 640 and 700 would leave two entries and
  // fail the test, while a card that stays put leaves one.
  const tops = new Set<number>();
  // With no interval given, the timer samples as often as the browser allows, to catch a jump that
  // lasts only briefly. Until the card exists nothing is recorded.
  const timer = setInterval(() => {
    const card = document.querySelector("[data-card-id=followers]");
    if (card) tops.add(card.getBoundingClientRect().top);
  });
  // Registered before the first assertion, so the timer also stops when the test fails.
  onTestFinished(() => clearInterval(timer));
  await renderScreen(ticketRoutes, { at: `/inbox/tickets/all/${ticket_id}`, width: 1400 });
  // Both conversations must have arrived before the positions are judged, or the test would end
  // before the cards could be pushed down.
  await expect.element(details.getByRole("link", { name: /Cracked pot/ })).toBeVisible();
  await expect.element(details.getByRole("link", { name: /broken one/ })).toBeVisible();
  // A card follows the height of its content a moment later.
  await new Promise((resolve) => setTimeout(resolve, 100));
  // Exactly one position also rules out an empty set, which would mean that the card was never
  // seen.
  expect([...tops]).toHaveLength(1);
});

test("followers are added in the dialog, which survives a failure", async () => {
  const { read } = await openTicket();
  await button("Follow ticket").click();
  await button("Edit followers").click();
  // Nothing differs from the saved followers yet, so there is nothing to save.
  await expect.element(button("Save changes")).toBeDisabled();
  await page.getByRole("dialog").getByRole("combobox").click();
  await page.getByRole("option").nth(2).click();
  // Closes the list of options while the dialog stays open for the save.
  await userEvent.keyboard("{Escape}");
  await sandbox.setFaults({ fail: [{ match: "followers", status: 400, times: 1 }] });
  await button("Save changes").click();
  await expect.element(page.getByText("Couldn't update followers.")).toBeVisible();
  // The second attempt selects nothing anew, so it succeeds only if the dialog kept its choice
  // through the failure.
  await button("Save changes").click();
  await expect.element(page.getByText("Followers updated.")).toBeVisible();
  // One follower comes from "Follow ticket", the other from the option picked in the dialog.
  expect((await read()).followers).toHaveLength(2);
});

test("recipients are validated, and those that were there keep their names", async () => {
  const cc = [{ email: "bo@example.com", name: "Bo Rask" }];
  // Bo's name is stored through the API before the dialog opens, as the dialog is only given
  // addresses in this test.
  const { read } = await openTicket((id) => ticketsClient().update(id, { cc }));
  await details.getByRole("button", { name: "Edit recipients" }).click();
  await button("Add").click();
  await page.getByLabelText("Recipient 2").fill("ADA@example.com");
  await userEvent.keyboard("{Enter}");
  await expect.element(page.getByText("Contact email cannot be in CC")).toBeVisible();
  await expect.element(button("Save")).toBeDisabled();
  await page.getByLabelText("Recipient 2").fill("cy@example.com");
  // This opens a third recipient that stays blank. It must neither block the save nor reach the
  // ticket, which ends up with two.
  await button("Add").click();
  await button("Save").click();
  await expect.element(page.getByText("Other recipients updated.")).toBeVisible();
  expect((await read()).cc).toEqual([...cc, { email: "cy@example.com" }]);
});

test("what a colleague changes at the same time stays, even if its push doesn't come", async () => {
  const { id, read } = await openTicket();
  // The client calls need IDs while the test knows names, so the lists are fetched once and
  // searched by `find`.
  const [tags, teams, agents] = await Promise.all([
    unwrap(ticketTagsClient().list()),
    unwrap(ticketingTeamsClient().list()),
    unwrap(fernholtAgentsClient().list()),
  ]);
  const find = <Item extends { ID: string; name: string }>(items: Item[], name: string) =>
    items.find((item) => item.name.startsWith(name))?.ID ?? "";
  // The draft is begun while the ticket has no CC, so it knows nothing of the address that the
  // colleague adds below.
  await button("Add recipients").click();
  await page.getByLabelText("Recipient 1").fill("bo@example.com");

  // The colleague's requests change nothing on this screen.
  await sandbox.setFaults({ socket: "refuse" });
  await unwrap(ticketsClient().update(id, { cc: [{ email: "cy@example.com" }] }));
  await unwrap(ticketsClient().addTag(id, { tagIDs: [find(tags, "refund")] }));
  await unwrap(ticketsClient().update(id, { assignment: { agent: { ID: find(agents, "Tom") } } }));

  // From here on the agent works on a screen that still shows the ticket as it was before the
  // three updates.
  await button("Save").click();
  await expect.element(page.getByText("Other recipients updated.")).toBeVisible();
  await details.getByRole("button", { name: "invoice", exact: true }).click();
  await row("Team").getByText("General").click();
  await page.getByRole("option", { name: "Returns" }).click();
  // The colleague's entry comes first in each list and the agent's after it, so a save has to add
  // to what the server holds instead of replacing it with the screen's older list. Likewise the
  // team changes while Tom, assigned in the meantime, stays.
  await expect.poll(read).toMatchObject({
    cc: [{ email: "cy@example.com" }, { email: "bo@example.com" }],
    tagIDs: [find(tags, "refund"), find(tags, "invoice")],
    assignment: { team: { ID: find(teams, "Returns") }, agent: { name: "Tom Becker" } },
  });
});

test("an archived ticket is read-only, and says why", async () => {
  await openTicket((id) => ticketsClient().moveToSilo(id, TicketSilo.Archive));
  // An empty field shows a dash instead of "Add value" when it can't be filled.
  await row("Order number").getByText("—").hover();
  await expect.element(page.getByRole("tooltip")).toHaveTextContent("You can't edit archived ticket");
  // `query` looks just once and doesn't wait, which is enough because the tooltip has shown that
  // the panel is rendered.
  expect(row("Status").getByRole("button").query()).toBeNull();
  for (const name of ["Add tag", "Follow ticket", "Add followers", "Add recipients"])
    await expect.element(button(name)).toBeDisabled();
});

test("a plain agent can't fill in the admins' field or create one, and isn't sent to the admins' settings", async () => {
  await openTicket(undefined, Teammate.Agent);
  await button("Show more").click();
  await expect.element(row("Tracking link")).toHaveTextContent("Add value");
  // The dash marks a field this agent can't fill, whereas "Tracking link" above, empty too, still
  // offers "Add value".
  await expect.element(row("Warehouse notes")).toHaveTextContent("—");
  expect(button("Ticket info ticket field actions").query()).toBeNull();
  await button("Add tag").click();
  await button("Tag settings").click();
  // The pattern is anchored at both ends, so any further text in the dialog, such as a link to the
  // settings, would fail it.
  await expect.element(page.getByRole("dialog", { name: "Tag settings" })).toHaveTextContent(/^Sort by team$/);
});

test("an admin creates a single-choice field, which the ticket offers at once", async () => {
  await openTicket();
  await button("Ticket info ticket field actions").click();
  await page.getByRole("menuitem", { name: "New ticket field" }).click();
  await page.getByPlaceholder("Enter field name").fill("Carrier");
  await page.getByRole("combobox", { name: "Teams" }).click();
  await page.getByRole("option", { name: "Select all" }).click();
  // Closes the list of teams so that the next combobox can be used.
  await userEvent.keyboard("{Escape}");
  await page.getByRole("combobox", { name: "Type" }).click();
  await page.getByRole("option", { name: "Single choice" }).click();
  // A single-choice field without a choice can't be created. The name, teams and type are already
  // set, so the missing choice is what keeps the button disabled.
  await expect.element(button("Create ticket field")).toBeDisabled();
  // Typed into whatever has the focus, so the input for the first choice must have received it
  // when the type was picked.
  await userEvent.keyboard("Post");
  await button("Create ticket field").click();
  await button("Show more").click();
  await row("Carrier").getByText("Add value").click();
  // The locator has to match exactly one element, so this also proves that "Post" is the sole
  // option.
  await expect.element(page.getByRole("option")).toHaveTextContent("Post");
});

test("the source of a ticket from a form names that form", async () => {
  await openWorkspace();
  const { tickets } = await unwrap(ticketsClient().list({ query: "Saturday delivery" }));
  // The search may return other tickets as well, so the one that carries a contact form is picked.
  const id = tickets.find(({ source }) => source.contactFormID)?.ID;
  await renderScreen(ticketRoutes, { at: `/inbox/tickets/all/${id}`, width: 1400 });
  await row("Source").getByTestId("pill-info-icon").hover();
  // Label and value are separate elements whose text is joined without a space.
  await expect.element(page.getByRole("tooltip")).toHaveTextContent("Contact form name:Request a call");
});

test("a ticket from a chat asks nothing about that chat for somebody without chats, and doesn't lead there", async () => {
  await openWorkspace({ as: Teammate.TicketAgent });
  const { tickets } = await unwrap(ticketsClient().list({}));
  // A ticket counts as coming from a chat when its first event names a source chat.
  const id = tickets.find(({ events }) => events?.[0]?.source?.sourceChat)?.ID;
  await renderScreen(ticketRoutes, { at: `/inbox/tickets/all/${id}`, width: 1400 });
  // Waiting for the row to show its source lets the panel load before the missing link and the log
  // are checked.
  await expect.element(row("Source")).toHaveTextContent("Ticket form");
  await expect.element(row("Source").getByRole("link")).not.toBeInTheDocument();
  const actions = (await sandbox.getLog()).map(({ name }) => name);
  // A chat request would appear in the sandbox log under one of these names, even if the screen
  // hid its failure.
  expect(actions.filter((name) => /get_chat|list_threads/.test(name))).toEqual([]);
});

// Each row pairs a source with the link expected when both applications can be opened. A chat
// reference wins over a URL, a script URL gives no link, and `referenceType` decides whether a
// "mirrowe" reference opens in the bot application or in the chat archive.
test.each<[Ticket["source"], string | undefined]>([
  [{ detailedSource: "chat", referenceID: "T1", referenceURL: "https://a.example/" }, "/inbox/chats/archive/T1"],
  [{ detailedSource: "chat", referenceURL: "https://a.example/" }, "https://a.example/"],
  [{ detailedSource: "widgetTicketForm", referenceURL: "javascript:alert(1)" }, undefined],
  [{ detailedSource: "mirrowe", referenceID: "T1" }, "https://bots.example/v2/archives/T1"],
  [{ detailedSource: "mirrowe", referenceID: "T1", referenceType: "qtro2" }, "/inbox/chats/archive/T1"],
  [{ detailedSource: "email", referenceID: "T1" }, undefined],
  [{ detailedSource: "wordpress", contactFormID: "F1" }, "https://desk.example/forms/edit/F1"],
  [{ detailedSource: "webflow", contactFormID: "deleted" }, "https://desk.example/forms"],
  [{ detailedSource: "webflow" }, undefined],
])("the source %j leads to %s", (source, href) => {
  const urls = { botAppUrl: "https://bots.example/", formsAppUrl: "https://desk.example/forms" };
  // Only "F1" stands for a form that still exists, so "deleted" has to fall back to the list of
  // forms.
  const hasForm = source.contactFormID === "F1";
  expect(resolveTicketSourceTarget(source, { ...urls, hasForm })?.href).toBe(href);
  // Without the right to open the other applications, only chats and websites are left.
  const isOther = href && Object.values(urls).some((url) => href.startsWith(url));
  expect(resolveTicketSourceTarget(source, { hasForm })?.href).toBe(isOther ? undefined : href);
});
