/*
 * Runs the ticket routes in a browser against a sandbox backend. Tests that need tickets open a
 * workspace, send mail into it and then render a route, checking the rows, the address and the
 * inbox store. Changes made through the tickets client stand for a teammate's work and reach the
 * screen as pushes, so those tests first make sure that pushes arrive. Faults set on the sandbox
 * make requests fail or slow down at a chosen moment.
 */
import { expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { AppEvent, eventBus } from "@/foundation/events/event-bus";
import { unwrap } from "@/foundation/http/api-client";
import { TicketSilo, TicketStatus } from "@/services/fernholt/fernholt-api.types";
import { ticketsClient } from "@/services/fernholt/tickets/tickets.instance";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { openWorkspace, renderScreen, sandbox } from "@/testing/render-screen";
import { waitForPushes } from "../testing/ticket-actions";
import { ticketRoutes } from "../testing/ticket-routes";

const list = page.getByRole("region", { name: "Tickets" });
/**
 * The subject is anchored at the end of the button's name, after a comma. It goes into the pattern
 * unescaped, so subjects here must be free of regular expression characters.
 */
const row = (subject: string) => list.getByRole("button", { name: new RegExp(`, ${subject}$`) });
const expectOpen = (subject: string) => expect.element(row(subject)).toHaveAttribute("aria-current", "true");
const mail = (subject: string) => sandbox.startTicket({ from: "ada@example.com", subject, text: "Hello" });

test("the index opens the newest ticket; shortcuts, new mail and the next-ticket request move through the list", async () => {
  await openWorkspace();
  const first = await mail("First");
  await mail("Second");
  const screen = await renderScreen(ticketRoutes, { at: "/inbox/tickets" });
  await expectOpen("Second");

  // Second is newer and stands above First, so moving down reaches First.
  await userEvent.keyboard("{Alt>}{ArrowDown}{/Alt}");
  await expectOpen("First");
  await mail("Third");
  await expect.element(row("Third")).toBeVisible();

  // The event below is sent once and is ignored unless it names the open ticket, so the test waits
  // until the store reports First as displayed.
  await expect.poll(() => useInboxTicketsStore.getState().currentlyDisplayedTicketId).toBe(first.ticket_id);
  eventBus().emit(AppEvent.NAVIGATION.NAVIGATE_TO_NEXT_TICKET, { ticketID: first.ticket_id });
  // Only leaving First is checked, not which neighbour opens.
  await expect.poll(screen.getUrl).not.toContain(first.ticket_id);
});

test("a ticket opened by its short ID stays listed after it stops matching, until another one is opened", async () => {
  await openWorkspace();
  const { ticket_id, short_id } = await mail("Leaving");
  await renderScreen(ticketRoutes, { at: `/inbox/tickets/open/${short_id}` });
  await expectOpen("Leaving");
  // Its row proves that pushes arrive.
  await mail("Staying");
  await expect.element(row("Staying")).toBeVisible();

  // A pending ticket no longer matches the open view. Its row survives only because the store pins
  // the ticket that is on display.
  await unwrap(ticketsClient().update(ticket_id, { status: TicketStatus.Pending }));
  await expect.poll(() => useInboxTicketsStore.getState().pinnedDelistedTicketId).toBe(ticket_id);
  await expectOpen("Leaving");
  // Opening another ticket starts the pin's delayed removal, so the row goes a moment later and
  // the assertion retries until then.
  await row("Staying").click();
  await expect.element(row("Leaving")).not.toBeInTheDocument();
});

test("a ticket that left the list while it was open isn't opened again on coming back to the tickets", async () => {
  await openWorkspace();
  const { ticket_id } = await mail("Leaving");
  const getPinnedId = () => useInboxTicketsStore.getState().pinnedDelistedTicketId;
  const screen = await renderScreen([...ticketRoutes, { path: "/elsewhere" }], { at: "/inbox/tickets/open" });
  await expectOpen("Leaving");
  // Its row proves that pushes arrive.
  await mail("Newest");
  await expect.element(row("Newest")).toBeVisible();
  await unwrap(ticketsClient().update(ticket_id, { status: TicketStatus.Pending }));
  await expect.poll(getPinnedId).toBe(ticket_id);

  // Waiting for the pin to clear matters: useOpenFirstTicket skips a pinned ticket, which would
  // hide a stale row in the list.
  await screen.router.navigate("/elsewhere");
  await expect.poll(getPinnedId).toBeNull();
  await screen.router.navigate("/inbox/tickets/open");
  // Leaving was recorded as the last ticket opened in this view, so it would be preferred to
  // Newest if the list still held it.
  await expectOpen("Newest");
});

test("a details link opens beside the list, and a missing ticket leaves the list usable", async () => {
  const screen = await renderScreen(ticketRoutes, { at: "/inbox/tickets/details/nothing?status=open" });
  await expect.element(screen.getByText("This ticket doesn't exist")).toBeVisible();
  // The column layout turns the details address into one under the All view, keeping the ticket ID
  // and the query string.
  expect(screen.getUrl()).toContain("/inbox/tickets/all/nothing?status=open");
  await expect.element(list.getByText(/^Tickets \d+$/)).toBeVisible();
});

test("an open ticket that a teammate deletes leaves the screen", async () => {
  await openWorkspace();
  const { ticket_id } = await mail("Doomed");
  await unwrap(ticketsClient().moveToSilo(ticket_id, TicketSilo.Trash));
  await renderScreen(ticketRoutes, { at: `/inbox/tickets/trash/${ticket_id}` });
  await expectOpen("Doomed");
  // The deletion has to reach the open screen as a push, so it must not happen before pushes are
  // being received.
  await waitForPushes();
  await unwrap(ticketsClient().delete(ticket_id));
  await expect.element(page.getByText("This ticket doesn't exist")).toBeVisible();
  await expect.element(row("Doomed")).not.toBeInTheDocument();
});

test("a failed list says so instead of looking empty, and can be tried again", async () => {
  await openWorkspace();
  // Without a socket, whose catch-up would reload the list by itself.
  await sandbox.setFaults({ socket: "refuse", fail: [{ match: "/v1/tickets", status: 400 }] });
  const screen = await renderScreen(ticketRoutes, { at: "/inbox/tickets/all" });
  await expect.element(screen.getByText("Something went wrong")).toBeVisible();
  // The socket stays refused, so the list can only recover through the button.
  await sandbox.setFaults({ socket: "refuse", fail: [] });
  await screen.getByRole("button", { name: "Try again" }).click();
  await expect.element(list.getByText(/^Tickets \d+$/)).toBeVisible();
});

test("a listed ticket that can't be read says so, instead of showing its newest message alone, until it can", async () => {
  await openWorkspace();
  const { ticket_id } = await mail("Torn");
  await sandbox.writeToTicket(ticket_id, "Are you there?");
  await mail("Newest");
  const screen = await renderScreen(ticketRoutes, { at: "/inbox/tickets/all" });
  await expectOpen("Newest");
  // Set after Newest has opened, so that the failure hits just the reading of Torn.
  await sandbox.setFaults({ fail: [{ match: `/tickets/${ticket_id}`, status: 500 }] });
  await row("Torn").click();
  await expect.element(screen.getByText("This view didn’t load right")).toBeVisible();
  // The list's copy holds the newest message, and a log showing that alone would pass for the
  // whole conversation.
  await expect.element(screen.getByRole("log")).not.toBeInTheDocument();
  await sandbox.setFaults({});
  // Nothing is pressed here: the view recovers by itself. "Hello" is the first message, not the
  // newest, so seeing it proves that the full thread was loaded.
  await expect.element(screen.getByRole("log").getByText("Hello")).toBeVisible();
});

test("a search from a link finds its ticket; one without results offers the other folders", async () => {
  await openWorkspace();
  await mail("Xylophone");
  const screen = await renderScreen(ticketRoutes, { at: "/inbox/tickets/all?initial-query=xylophone" });
  await expect.element(list.getByText("Tickets 1", { exact: true })).toBeVisible();
  // The link's parameter is used up once the search has started.
  expect(screen.getUrl()).not.toContain("initial-query");

  await screen.getByLabelText("Search tickets").fill("zzzz");
  await list.getByRole("link", { name: "Spam" }).click();
  // The folder link takes the search along, so the agent doesn't have to type it again.
  await expect.poll(screen.getUrl).toMatch(/tickets\/spam\?.*query=zzzz/);
  await expect.element(list.getByRole("link", { name: "Tickets" })).toBeVisible();
  await screen.getByRole("button", { name: "Clear search" }).last().click();
  await expect.element(screen.getByLabelText("Search tickets")).toHaveFocus();
  await expect.poll(screen.getUrl).not.toContain("query");
});

test("a change of the list made while a ticket is being opened isn't lost", async () => {
  await openWorkspace();
  const { ticket_id } = await mail("First");
  await mail("Second");
  const screen = await renderScreen(ticketRoutes, { at: "/inbox/tickets/all" });
  // The default order is written to the address after rendering. Waiting for it makes sure that
  // the click below turns desc into asc.
  await expect.poll(screen.getUrl).toMatch(/all\/.*order=desc/);
  const sortButton = page.getByTestId("ticket-column-sort-button").element() as HTMLElement;
  const opening = screen.router.navigate(`/inbox/tickets/all/${ticket_id}?order=desc`);
  // A direct DOM click runs at once, while the navigation above is still pending. Awaiting that
  // navigation first would remove the overlap under test.
  sortButton.click();
  await opening;
  // Both changes must survive: the ticket from the navigation and the order from the click.
  await expect.poll(screen.getUrl).toMatch(new RegExp(`${ticket_id}.*order=asc`));
});

test("a second press on a ticket that is still opening keeps what is typed from then on for its reply", async () => {
  await openWorkspace();
  await mail("First");
  await mail("Second");
  await renderScreen(ticketRoutes, { at: "/inbox/tickets" });
  await expectOpen("Second");
  await expect.element(page.getByTestId("message-box")).toBeVisible();
  // Slows the requests down so that First is still opening at the second press of Enter.
  await sandbox.setFaults({ delay_ms: 500 });
  (row("First").element() as HTMLElement).focus();
  await userEvent.keyboard("{Enter}");
  await expectOpen("First");
  // The second Enter still lands on the row, and the text typed right after it must end up in the
  // reply box.
  await userEvent.keyboard("{Enter}Hello");
  await expect.element(page.getByTestId("message-box")).toHaveTextContent("Hello");
});
