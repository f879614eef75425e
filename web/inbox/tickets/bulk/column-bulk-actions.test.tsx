/*
 * Runs the bulk actions of the ticket list in a browser, from ticking checkboxes to the toasts and
 * the stored tickets. The tests share locators for the bar and its edit form, which are looked up
 * anew at each use. Most of them cover what happens to the selection: after a success, after a
 * partial failure, and after leaving the list or changing its filters.
 */
import { expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { unwrap } from "@/foundation/http/api-client";
import { TicketSilo, TicketStatus } from "@/services/fernholt/fernholt-api.types";
import { getCachedTicket } from "@/services/fernholt/tickets/ticket-cache";
import { ticketsClient } from "@/services/fernholt/tickets/tickets.instance";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { openWorkspace, renderScreen, sandbox, Teammate } from "@/testing/render-screen";
import { readTicket, receiveTickets, refuseTickets } from "../testing/ticket-actions";
import { ticketRoutes } from "../testing/ticket-routes";

const checkbox = (subject: string) => page.getByRole("checkbox", { name: `Select ${subject}`, exact: true });
/**
 * `exact` matters here, as "Delete forever" would otherwise also match a button named "Delete
 * forever?".
 */
const button = (name: string | RegExp) => page.getByRole("button", { name, exact: true });
const bar = page.getByRole("group", { name: "Bulk actions" });
const form = page.getByRole("dialog", { name: "Edit selected tickets" });

async function select(...subjects: string[]) {
  for (const subject of subjects) await checkbox(subject).click();
  // Waits until the bar has counted each ticket, so that the next step acts on the full selection.
  await expect.element(bar.getByText(`${subjects.length} selected`)).toBeVisible();
}

test("solved tickets leave an open view without a push; one that fails stays selected for another try", async () => {
  await openWorkspace();
  const [first, second] = await receiveTickets(["First", "Second", "Third"]);
  // With the socket refused, the list can't learn of the change from a push, so the ticket has to
  // leave through the client's own update.
  await sandbox.setFaults({ socket: "refuse" });
  await renderScreen(ticketRoutes, { at: "/inbox/tickets/open" });
  await select("First", "Second");
  await bar.getByRole("button", { name: "Edit" }).click();
  // Nothing is chosen yet, so there is nothing to apply.
  await expect.element(form.getByRole("button", { name: "Apply" })).toBeDisabled();
  await form.getByRole("button", { name: "Set status" }).click();
  await page.getByRole("menuitemcheckbox", { name: "Solved" }).click();
  await form.getByRole("button", { name: "Set tags" }).click();
  // Which tag it is doesn't matter, only that it isn't selected yet.
  await page.getByRole("option", { selected: false }).first().click();
  // The tag picker stays open after a choice, because several tags can be picked.
  await userEvent.keyboard("{Escape}");

  await refuseTickets(second);
  await form.getByRole("button", { name: "Apply" }).click();
  await expect.element(page.getByText("1 ticket was not updated.")).toBeVisible();
  await expect.element(checkbox("First")).not.toBeInTheDocument();
  // The failed ticket keeps its tick, and with it the bar and the chosen values.
  await expect.element(checkbox("Second")).toBeChecked();

  await refuseTickets();
  // The form is applied without choosing anything again, so this passes only if the values
  // outlived the failed run.
  await bar.getByRole("button", { name: "Edit" }).click();
  await form.getByRole("button", { name: "Apply" }).click();
  await expect.element(bar).not.toBeInTheDocument();
  for (const id of [first, second]) {
    // The array has to hold exactly one tag, for the ticket that went through at once as well as
    // for the retried one.
    expect(await readTicket(id)).toMatchObject({ status: TicketStatus.Solved, tagIDs: [expect.any(String)] });
  }
});

test("in a team's view, tickets given to a teammate of that team stay listed", async () => {
  await openWorkspace();
  const [id] = await receiveTickets(["Staying", "Other"]);
  // The filter takes the team from the ticket itself, so the ticket is listed at the start
  // whichever team received it.
  const assignment = JSON.stringify({ team: { ID: [(await readTicket(id)).assignment.team.ID] } });
  await renderScreen(ticketRoutes, { at: `/inbox/tickets/all?${new URLSearchParams({ assignment })}` });
  await select("Staying");
  await bar.getByRole("button", { name: "Edit" }).click();
  await form.getByRole("button", { name: "Set teammate" }).click();
  await page.getByRole("option", { name: /\(You\)/ }).click();
  await form.getByRole("button", { name: "Apply" }).click();
  await expect.element(page.getByText("1 ticket was updated.")).toBeVisible();
  // The row is still there, but a run without failures deselects its tickets.
  await expect.element(checkbox("Staying")).not.toBeChecked();
  expect((await readTicket(id)).assignment.agent).not.toBeNull();
});

test("select all skips other teams' tickets; the selection survives leaving, but not another filter", async () => {
  const screen = await renderScreen([...ticketRoutes, { path: "/elsewhere", element: null }], {
    at: "/inbox/tickets/all",
  });
  // The bar appears only once something is selected, so one ticket that can be ticked comes first.
  await page.getByRole("checkbox", { disabled: false }).first().click();
  await bar.getByRole("checkbox", { name: "Select all" }).click();
  await expect.element(bar.getByRole("checkbox", { name: "Deselect all" })).toBeChecked();
  const ids = useInboxTicketsStore.getState().lastSelectedTicketIds ?? [];
  // Also keeps the next check from passing on an empty list.
  expect(ids.length).toBeGreaterThan(10);
  expect(ids.map((id) => getCachedTicket(id)?.requester.name)).not.toContain("Rosa Delgado");

  await screen.router.navigate("/elsewhere");
  await expect.element(bar).not.toBeInTheDocument();
  await screen.router.navigate("/inbox/tickets/all");
  // The same count as before leaving shows that the whole selection came back, not just a part of
  // it.
  await expect.element(bar.getByText(`${ids.length} selected`)).toBeVisible();
  // A search is another filter, which clears the selection.
  await screen.getByLabelText("Search tickets").fill("order");
  await expect.element(bar).not.toBeInTheDocument();
});

test("after a partial failure, the delete dialog stays open for what is left", async () => {
  await openWorkspace();
  const ids = await receiveTickets(["First", "Second", "Third"]);
  for (const id of ids) await unwrap(ticketsClient().moveToSilo(id, TicketSilo.Trash));
  // The third ticket is open beside the list, to see what becomes of the URL once it is deleted.
  const screen = await renderScreen(ticketRoutes, { at: `/inbox/tickets/trash/${ids[2]}` });
  await select("First", "Second", "Third");
  await button("More bulk actions").click();
  await page.getByRole("menuitem", { name: "Delete forever" }).click();
  await expect.element(page.getByRole("dialog", { name: "Delete 3 tickets" })).toBeVisible();
  // The first ticket fails at each attempt. The second only loses the response to its first DELETE
  // and still counts as deleted, which makes two of three.
  await sandbox.setFaults({
    fail: [
      { match: ids[0], status: 400 },
      { match: ids[1], method: "DELETE", loses_response: true, times: 1 },
    ],
  });
  await button("Delete forever?").click();
  await expect.element(page.getByText("2 tickets were deleted.")).toBeVisible();
  // The title went from three tickets to the single one that is left.
  await expect.element(page.getByRole("dialog", { name: "Delete ticket" })).toBeVisible();
  // Polls, because the URL may change later than the dialog does.
  await expect.poll(screen.getUrl).not.toContain(ids[2]);

  // The fault on the first ticket has no `times`, so this attempt fails as well.
  await button("Delete forever?").click();
  await expect.element(page.getByText("Couldn't delete ticket.")).toBeVisible();
  await refuseTickets();
  await button("Delete forever?").click();
  await expect.element(page.getByRole("dialog")).not.toBeInTheDocument();
  for (const id of ids) await expect(readTicket(id)).rejects.toMatchObject({ status: 404 });
});

test("a plain agent can restore from the trash, but not delete", async () => {
  await openWorkspace({ as: Teammate.Agent });
  await renderScreen(ticketRoutes, { at: "/inbox/tickets/trash" });
  await page.getByRole("checkbox", { disabled: false }).first().click();
  await button("More bulk actions").click();
  await expect.element(page.getByRole("menuitem", { name: "Restore" })).toBeVisible();
  // `query()` looks once without waiting, so the check for "Restore" has to come before it: by
  // then the menu is open.
  expect(page.getByRole("menuitem", { name: "Delete forever" }).query()).toBeNull();
  await page.getByRole("menuitem", { name: "Restore" }).click();
  await expect.element(page.getByText("1 ticket was restored.")).toBeVisible();
});
