/*
 * Drives the paged ticket table in a browser, from switching layouts to editing, bulk changes,
 * sorting, search, failures and presence. Tests that need particular tickets create them before
 * the screen is rendered, so that the first load can include them. Outcomes are then checked where
 * they matter: on the page, in the URL, in the inbox store, or by reading the ticket back. Changes
 * that arrive asynchronously are polled, because a plain expect would run too early.
 */
import { expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { unwrap } from "@/foundation/http/api-client";
import { queryClient } from "@/foundation/query/query-client.instance";
import { fernholtAgentsClient } from "@/services/fernholt/agents/agents.instance";
import { TicketPriority, TicketSilo, TicketStatus } from "@/services/fernholt/fernholt-api.types";
import { ticketKeys } from "@/services/fernholt/tickets/tickets.keys";
import { TicketLayout } from "@/stores/inbox-tickets/list-state";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { recordAnalytics } from "@/testing/record-analytics";
import { openWorkspace, renderScreen, sandbox } from "@/testing/render-screen";
import { readTicket, receiveTickets, refuseTickets } from "../testing/ticket-actions";
import { ticketRoutes } from "../testing/ticket-routes";

/**
 * The subject goes into the pattern unescaped and may match anywhere in the row's accessible name,
 * so tests use plain, unusual words such as "Xylophone".
 */
const row = (subject: string) => page.getByRole("row", { name: new RegExp(subject) });
const button = (name: string) => page.getByRole("button", { name, exact: true });

/**
 * The layout is read from the store, so it has to be set before rendering. The first test skips
 * this helper because it switches layouts through the menu.
 */
function renderTable(at = "/inbox/tickets/all") {
  useInboxTicketsStore.getState().setTicketLayout(TicketLayout.Table);
  return renderScreen(ticketRoutes, { at, width: 1440 });
}

test("the layout switch keeps the list; a row opens its page, and coming back restores the scroll position", async () => {
  const screen = await renderScreen(ticketRoutes, { at: "/inbox/tickets/all?status=open" });
  await expect.poll(screen.getUrl).toMatch(/all\/.+status=open/);
  await button("Show list options").click();
  await page.getByRole("menuitemcheckbox", { name: "Table layout" }).click();
  await expect.element(page.getByRole("row").nth(3)).toBeVisible();
  expect(screen.getUrl()).toMatch(/tickets\/all\?.*status=open/);

  // Uses query(), which gives null when the scroller is absent, so polling during the navigation
  // back yields undefined instead of throwing as element() would.
  const getScrollTop = () => page.getByTestId("virtuoso-scroller").query()?.scrollTop;
  // The first rows are rendered before the virtual list listens, so scroll on until it has reported a position.
  const getSavedTop = () => useInboxTicketsStore.getState().lastTicketListScroll?.snapshot.scrollTop;
  // Each poll also moves the list 10 pixels, so the attempt itself causes the scroll event that it
  // waits for. The interval of 250 leaves time for a report before the next nudge.
  const scrollOn = () => {
    page.getByTestId("virtuoso-scroller").element().scrollTop += 10;
    return getSavedTop();
  };
  await expect.poll(scrollOn, { interval: 250 }).toBeDefined();
  // A position is saved by now, so this jump is certain to be heard. Waiting for 640 in the store
  // before leaving matters, since that value is what coming back restores.
  page.getByTestId("virtuoso-scroller").element().scrollTop = 640;
  await expect.poll(getSavedTop).toBe(640);
  await page.getByRole("row").nth(8).getByRole("link").click();
  await expect.poll(screen.getUrl).toMatch(/tickets\/details\/[^?]+$/);
  await screen.router.navigate(-1);
  await expect.poll(getScrollTop).toBe(640);
});

test("cells are edited in place without opening the ticket, and a refused change is taken back", async () => {
  await openWorkspace();
  const [id] = await receiveTickets(["Xylophone"]);
  const screen = await renderTable();
  const cell = (name: string | RegExp) => row("Xylophone").getByRole("button", { name });
  await cell("Medium").click();
  await page.getByRole("option", { name: "Urgent" }).click();
  await cell("Unassigned").click();
  await page.getByRole("option", { name: /\(You\)/ }).click();
  // Both fields are matched in one read, which also shows that assigning the teammate did not undo
  // the priority saved just before.
  await expect
    .poll(() => readTicket(id))
    .toMatchObject({ priority: TicketPriority.Urgent, assignment: { agent: { ID: expect.any(String) } } });

  await refuseTickets(id);
  await cell("Open").click();
  await page.getByRole("option", { name: "Solved" }).click();
  await expect.element(page.getByText("Couldn't update ticket status.")).toBeVisible();
  // The cell can be found by "Open" again only once the refused "Solved" has been taken back.
  // Escape must then close the picker and return focus to the same cell.
  await cell("Open").click();
  await userEvent.keyboard("{Escape}");
  await expect.element(cell("Open")).toHaveFocus();
  expect(screen.getUrl()).not.toContain("details");
});

test("selected rows are read-only, and the bar changes and moves them", async () => {
  await openWorkspace();
  const ids = await receiveTickets(["Xylophone", "Zither"]);
  const screen = await renderTable();
  // Clicks toggle the checkboxes, so a second call selects the rows only if the bulk update before
  // it has cleared the selection.
  async function selectBoth() {
    for (const subject of ["Xylophone", "Zither"]) await row(subject).getByRole("checkbox").click();
  }
  await selectBoth();
  // The priority is still shown in a selected row, but no longer as a button. Apply stays disabled
  // until a change such as "On hold" has been chosen.
  await expect.element(row("Zither").getByRole("button", { name: "Medium" })).not.toBeInTheDocument();
  await expect.element(button("Apply")).toBeDisabled();
  await button("Set status").click();
  await page.getByRole("menuitemcheckbox", { name: "On hold" }).click();
  await button("Apply").click();
  await expect.element(page.getByText("2 tickets were updated.")).toBeVisible();

  await selectBoth();
  await button("Move to Archive").click();
  await expect.element(page.getByText("2 tickets were archived.")).toBeVisible();
  await expect.element(row("Zither")).not.toBeInTheDocument();
  // Archiving must change the silo alone: the status set in the earlier bulk step has to survive
  // it.
  for (const id of ids)
    expect(await readTicket(id)).toMatchObject({ status: TicketStatus.OnHold, silo: TicketSilo.Archive });

  await screen.router.navigate("/inbox/tickets/archive");
  await expect.element(row("Zither")).toHaveTextContent("Medium");
  // Nothing is selected on this page, so here it is the archive itself that makes the row
  // read-only.
  await expect.element(row("Zither").getByRole("button", { name: "Medium" })).not.toBeInTheDocument();
});

test("pages and sorting are in the URL, and the sorting is remembered for the view", async () => {
  await openWorkspace();
  const screen = await renderTable();
  // Recording starts after the first render, so events from opening the list don't disturb the
  // counts below.
  const getEvents = recordAnalytics();
  await page.getByLabelText("Tickets pagination navigation").getByRole("button", { name: /next/i }).click();
  await expect.poll(screen.getUrl).toContain("page=2");
  // The list already sorts this column in descending order, so one click turns it to ascending.
  // The event below records that same step, from "desc" to "asc".
  await page.getByRole("columnheader", { name: "Last message" }).click();
  await expect.poll(screen.getUrl).toContain("order=asc");
  expect(useInboxTicketsStore.getState().ticketViewSorting.all?.order).toBe("asc");
  expect(getEvents("ticketsSortingChanged")).toMatchObject([{ sorting_from_order: "desc", sorting_to_order: "asc" }]);
  // The page change counts as a filter, the sorting doesn't.
  expect(getEvents("ticketsFilterApplied")).toHaveLength(1);
});

test("the search route names its phrase, counts its results and repeats the search in other folders", async () => {
  await openWorkspace();
  await receiveTickets(["Xylophone"]);
  const screen = await renderTable("/inbox/tickets/search/all?query=xylophone");
  await expect.element(page.getByRole("heading", { name: 'Search results for "xylophone"' })).toBeVisible();
  await expect.element(page.getByText("1 ticket", { exact: true })).toBeVisible();
  await page.getByRole("tab", { name: "Spam" }).click();
  await expect.element(page.getByText("No matching tickets found")).toBeVisible();
  await button("Clear all").click();
  // Clearing drops the phrase but keeps the search route, the chosen Spam folder and the sorting.
  await expect.poll(screen.getUrl).toBe("/inbox/tickets/search/spam?sortBy=lastMessageAt&order=desc");
});

test("a failed teammates list still shows the tickets, and a refused ticket list says so", async () => {
  await openWorkspace();
  await receiveTickets(["Xylophone"]);
  await sandbox.setFaults({ fail: [{ match: "/v1/agents", status: 400 }] });
  const screen = await renderTable();
  await expect.element(row("Xylophone")).toBeVisible();
  // The refusal is set before moving to another view, whose list then has to be requested under
  // it. The search field must disappear together with the rows.
  await sandbox.setFaults({ fail: [{ match: "/v1/tickets", status: 403 }] });
  await screen.router.navigate("/inbox/tickets/open");
  await expect.element(page.getByText("Access restricted")).toBeVisible();
  expect(page.getByLabelText("Search tickets").query()).toBeNull();
});

test("the error page stays while the list is tried again, and gives way to the rows", async () => {
  await openWorkspace();
  await sandbox.setFaults({ socket: "refuse", fail: [{ match: "/v1/tickets", status: 400 }] });
  await renderTable();
  const title = page.getByText("Something went wrong");
  await expect.element(title).toBeVisible();
  // Holds on to the DOM node itself. A title that was removed and drawn again would pass a text
  // check, but the old node would no longer be connected.
  const shownTitle = title.element();
  await button("Try again").click();
  // The retry has to be over before the node is checked, otherwise the test would say nothing
  // about what a second failure does to the page.
  await expect.poll(() => queryClient().isFetching({ queryKey: ticketKeys.list })).toBe(0);
  await expect.element(button("Try again")).toBeEnabled();
  expect(shownTitle.isConnected).toBe(true);

  await sandbox.setFaults({ socket: "refuse", fail: [] });
  await button("Try again").click();
  await expect.element(page.getByRole("row").nth(3)).toBeVisible();
});

test("a row shows who else is viewing its ticket", async () => {
  await openWorkspace();
  const [id] = await receiveTickets(["Xylophone"]);
  // Without a socket, whose log-in clears the presence.
  await sandbox.setFaults({ socket: "refuse" });
  await renderTable();
  // The presence event carries an agent ID, while the row shows a name, so the ID is looked up
  // first. The event then goes straight into the store, taking the place of a socket message.
  const agents = await unwrap(fernholtAgentsClient().list());
  const tom = agents.find(({ name }) => name === "Tom Becker");
  useInboxTicketsStore.getState().handleTicketPresenceEvent(id, tom?.ID ?? "", "ticketViewingStart");
  await expect.element(row("Xylophone").getByLabelText("Tom Becker is viewing")).toBeVisible();
});
