/*
 * Exercises a ticket's conversation column in a real browser against the sandbox: scrolling, the
 * reply box, the subject dialog, moving between tickets, merging and narrow layouts. Each test
 * opens its workspace first, then creates or looks up a ticket and opens it by ID. Later changes
 * come by three ways: through the sandbox as mail, through the client as a colleague's edit, or
 * straight into a store or cache where the state on screen is what matters.
 */
import { expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { plainTextToDocument } from "@/conversation/ticket-text/rich-text-document";
import { unwrap } from "@/foundation/http/api-client";
import { mergedCustomerQuery } from "@/services/customer-data/merged-customers.get";
import { fernholtAgentQuery } from "@/services/fernholt/agents/agents.get";
import { fernholtAgentsQuery } from "@/services/fernholt/agents/agents.list";
import { TicketSilo } from "@/services/fernholt/fernholt-api.types";
import { editCachedTicket } from "@/services/fernholt/tickets/ticket-cache";
import { invalidateTicket } from "@/services/fernholt/tickets/tickets.get";
import { ticketsClient } from "@/services/fernholt/tickets/tickets.instance";
import { fernholtRtm } from "@/services/realtime/fernholt-rtm.instance";
import { TicketLayout } from "@/stores/inbox-tickets/list-state";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { openWorkspace, sandbox } from "@/testing/render-screen";
import { findSampleTicket, openTicket, thread } from "../testing/open-ticket";
import { readTicket } from "../testing/ticket-actions";
import { getDistanceToEnd } from "./use-scroll-to-end";

const button = (name: string) => page.getByRole("button", { name, exact: true });
const heading = (name: string) => page.getByRole("heading", { name });
const mail = async (subject: string, text = "Hello") =>
  (await sandbox.startTicket({ from: "ada@mail.example", subject, text })).ticket_id;
const LONG_TEXT = "A line\n".repeat(120);
/**
 * Polls because scrolling follows rendering. A distance below 2 counts as the end, since browsers
 * may report fractional scroll positions.
 */
const expectAtEnd = () => expect.poll(() => getDistanceToEnd(thread.element())).toBeLessThan(2);

test("the thread follows new mail at its end, but leaves a reader of the history alone", async () => {
  await openWorkspace();
  const id = await mail("Long", LONG_TEXT);
  await openTicket(id);
  await expect.element(thread).toHaveTextContent("A line");
  // A new connection forgets who was typing.
  await expect.poll(() => fernholtRtm().getConnectionId()).not.toBeNull();
  // The thread has to be at its end before the next mail arrives, or the test wouldn't show that
  // it follows.
  await expectAtEnd();
  // The mail is long, so a thread that stayed where it was would end up far from its end.
  await sandbox.writeToTicket(id, `${LONG_TEXT}Second`);
  await expect.element(thread).toHaveTextContent("Second");
  await expectAtEnd();

  // From here on the reader is in the history, and neither mail nor typing may move the thread.
  thread.element().scrollTop = 0;
  const me = await fernholtAgentQuery.ensure();
  const teammate = (await fernholtAgentsQuery.ensure()).find((other) => other !== me.ID) ?? "";
  await sandbox.writeToTicket(id, "Third");
  await expect.element(thread).toHaveTextContent("Third");
  // Put into the store directly, so no second client has to be connected.
  useInboxTicketsStore.getState().handleTicketPresenceEvent(id, teammate, "ticketTypingStart");
  const float = page.getByTestId("ticket-typing-float");
  await expect.element(float).toHaveTextContent("is typing...");
  // Checked after both the third mail and the typing notice have been rendered, so that a late
  // scroll would show.
  expect(thread.element().scrollTop).toBe(0);
  await float.click();
  await expectAtEnd();
  await expect.element(float).not.toBeInTheDocument();

  // Starts from the top again: the summary can then be in the viewport only if asking for it
  // scrolled the thread.
  thread.element().scrollTop = 0;
  await button("Summarize ticket").click();
  await expect.element(thread.getByRole("list", { name: "Summary list" })).toBeInViewport();
});

test("a long thread is completed after its first paint, and stays at its end", async () => {
  await openWorkspace();
  const id = await mail("Long", "The first");
  // Makes eleven messages with the opening one. `TicketThread` paints the last eight first, so
  // "The first" is among the three that are added afterwards.
  for (let count = 0; count < 10; count++) await sandbox.writeToTicket(id, "A line\n".repeat(5));
  await openTicket(id);
  await expect.element(thread).toHaveTextContent("The first");
  await expect.element(page.getByTestId("message-box")).toBeVisible();
  // Comes last because the older messages and the reply box can both shift the end of the thread.
  await expectAtEnd();
});

test("a viewer gets no reply box, and sees three of the teammates on the ticket", async () => {
  await openWorkspace({ as: "yuki@birchandbloom.example" });
  const id = await mail("Crowded");
  await openTicket(id);
  await expect.element(page.getByTestId("ticket-footer")).toHaveTextContent("contact any admin to change your role");
  await expect.element(page.getByTestId("message-box")).not.toBeInTheDocument();
  // The viewers are the user and five others. The user isn't counted and three are shown, which
  // leaves 5 - 3 = 2 for the "+2".
  const me = await fernholtAgentQuery.ensure();
  const others = (await fernholtAgentsQuery.ensure()).filter((other) => other !== me.ID).slice(0, 5);
  useInboxTicketsStore.setState({ ticketViewers: { [id]: [me.ID, ...others] } });
  await expect.element(page.getByLabelText(/^Also viewing:/)).toHaveTextContent("+2");
});

test("a subject that can't be saved stays in the dialog, and replaces a colleague's only once that is said", async () => {
  await openWorkspace();
  const id = await mail("Old");
  await openTicket(id);
  await button("Edit subject").click();
  const dialog = page.getByRole("dialog");
  const save = dialog.getByRole("button", { name: "Save" });
  // The subject is still "Old", so there is nothing to save yet.
  await expect.element(save).toBeDisabled();
  await dialog.getByRole("textbox").fill("New");
  // Fails a single PATCH, so the next save gets through to the service.
  await sandbox.setFaults({ fail: [{ match: `/tickets/${id}`, method: "PATCH", status: 400, times: 1 }] });
  await save.click();
  await expect.element(page.getByText("Couldn't update ticket subject.")).toBeVisible();
  // Goes past the dialog, which was opened on "Old" and now competes with a newer subject.
  await ticketsClient().update(id, { subject: "Theirs" });
  await save.click();
  await expect.element(page.getByText(/^This has been changed/)).toBeVisible();
  await expect.element(dialog.getByRole("textbox")).toHaveValue("New");
  // The same button now overwrites, because the notice about the other change has been shown.
  await save.click();
  await expect.element(dialog).not.toBeInTheDocument();
  // Naming "Theirs" as the former subject proves that the save before this one didn't replace it.
  await expect.element(thread).toHaveTextContent('Subject changed - "Theirs" to "New" by Nora');
});

test("on its own page, buttons and shortcuts walk the list, which doesn't wrap around", async () => {
  await openWorkspace();
  useInboxTicketsStore.getState().setTicketLayout(TicketLayout.Table);
  // The order of arrival matters: the later mail stands above this one in the list, so "Previous"
  // leads to it.
  const older = await mail("Older");
  await mail("Newest");
  await openTicket(older, { view: "details" });
  await button("Previous ticket").click();
  await expect.element(heading("Newest")).toBeVisible();
  // There is nothing above the newest ticket. The notice appears and the ticket stays, which is
  // why the shortcut for the next one then leads to "Older".
  await button("Previous ticket").click();
  await expect.element(page.getByText("Top of the ticket list reached.")).toBeVisible();
  await userEvent.keyboard("{Alt>}{ArrowDown}{/Alt}");
  await expect.element(heading("Older")).toBeVisible();
});

test("a merged ticket is read-only and leads to its primary ticket", async () => {
  await openWorkspace();
  await openTicket(await findSampleTicket("Did you get my photos?"));
  const footer = page.getByTestId("ticket-footer");
  await expect.element(footer).toHaveTextContent("merged into primary ticket");
  await expect.element(page.getByTestId("message-box")).not.toBeInTheDocument();
  await expect.element(button("Edit subject")).not.toBeInTheDocument();
  await footer.getByRole("link").click();
  await expect.element(heading("Parcel arrived damaged")).toBeVisible();
  await expect.element(thread).toHaveTextContent("Skill completed - Prepare a replacement run by Grace");
});

test("a draft follows its ticket into the primary ticket, where a note stays a note", async () => {
  await openWorkspace();
  // The array is evaluated in order, so the primary ticket is created first.
  const [primary, merged] = [await mail("Primary"), await mail("Merged")];
  const store = useInboxTicketsStore.getState();
  store.setDraftMessage(primary, plainTextToDocument("For Ada."));
  store.setDraftMessage(merged, plainTextToDocument("Not for Ada."));
  store.setMessageBoxMode(merged, "note");
  // Opened before the merge, so the page has to react to a ticket that changes while on screen.
  await openTicket(merged);
  await expect.element(page.getByTestId("message-box")).toHaveTextContent("Not for Ada.");
  await unwrap(ticketsClient().addChildTicket(primary, { childTicketID: merged }));
  // Refetches the ticket after the merge, which was made through the client and not through the
  // page.
  await invalidateTicket(merged);
  const footer = page.getByTestId("ticket-footer");
  await expect.element(footer).toHaveTextContent("where you find your draft");
  await footer.getByRole("link").click();
  // Both drafts are joined, the primary's first. The mode was set on the merged ticket alone, yet
  // the box is a private note: text written as a note must not turn into a reply to the customer.
  await expect
    .element(page.getByRole("textbox", { name: "Private note" }))
    .toHaveTextContent(/For Ada\.\s*Not for Ada\./);
});

test("a reply is still one once its ticket has been archived and taken back", async () => {
  await openWorkspace();
  const id = await mail("Order");
  const { customerID = "" } = (await readTicket(id)).source;
  // Changes the cached copy only; the service still has the ticket where it was.
  const move = (silo: TicketSilo) => editCachedTicket(id, (ticket) => ({ ...ticket, silo }));
  await openTicket(id);
  await page.getByTestId("message-box").click();
  await userEvent.keyboard("Dear Ada");
  const customer = await mergedCustomerQuery.ensure(customerID);
  // The box is told of its customer before the column is told of the ticket.
  mergedCustomerQuery.set(customerID, { ...customer, name: "Ada" });
  // The archived footer must be seen before the ticket is moved back. Otherwise both changes could
  // fall into one render, and the reply box would never have gone.
  move(TicketSilo.Archive);
  await expect.element(page.getByTestId("ticket-footer")).toHaveTextContent("archived");
  move(TicketSilo.Tickets);
  // The name of the box is the point here: "Private note" would mean that the reply had changed
  // its kind on the way.
  await expect.element(page.getByRole("textbox", { name: "Reply" })).toHaveTextContent("Dear Ada");
});

test("another team's ticket takes notes only", async () => {
  await openWorkspace();
  await openTicket(await findSampleTicket("Standing order for Hotel Miramar"));
  await page.getByRole("textbox", { name: "Private note" }).click();
  await userEvent.keyboard("Ask Rosa");
  await button("Send").click();
  // The label after the text shows that it was stored as a note, not sent as a reply.
  await expect.element(thread).toHaveTextContent(/Ask Rosa\s*Internal note/);
  await expect.element(button("Summarize ticket")).toBeDisabled();
});

test("a narrow header has the way back, the details, and the summary in its menu", async () => {
  await openWorkspace();
  // The empty subject also covers a header without a title.
  await openTicket(await mail(""), { width: 390 });
  await expect.element(button("Open details")).toBeVisible();
  await expect.element(button("Summarize ticket")).not.toBeInTheDocument();
  // The header's: the reply box, which mounts a moment later, has one too.
  await button("More actions").first().click();
  await page.getByRole("menuitem", { name: "Summarize ticket" }).click();
  // On a narrow screen the details take the place of the thread, so the shortcuts switch between
  // the two.
  await expect.element(thread.getByRole("list", { name: "Summary list" })).toBeVisible();
  // The shortcuts of the details column lead there, too, and back.
  await userEvent.keyboard("{Control>}.{/Control}");
  await expect.element(button("Details")).toHaveFocus();
  await userEvent.keyboard("{Control>}]{/Control}");
  await expect.element(thread).toBeVisible();
  await button("Back to list").click();
  await expect.element(thread).not.toBeInTheDocument();
});
