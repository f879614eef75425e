/*
 * Drives the ticket menus in a browser against a sandbox, then checks the date rule of the merge
 * badge directly. Each screen test starts through `openFern`, which seeds one ticket with the
 * subject "Fern" and opens it, so the shared locators find its row and its thread. The menu tests
 * cover what each silo offers, the edits a row's menu makes, and what the screen does when a move
 * succeeds, fails or only opens a modal.
 */
import { expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { unwrap } from "@/foundation/http/api-client";
import type { TicketSilo } from "@/services/fernholt/fernholt-api.types";
import { ticketsClient } from "@/services/fernholt/tickets/tickets.instance";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { openWorkspace, sandbox, Teammate } from "@/testing/render-screen";
import { openTicket, thread } from "../testing/open-ticket";
import { isMergeNew } from "./use-merge-tickets-badge";

const list = page.getByRole("region", { name: "Tickets" });
const row = list.getByRole("button", { name: /, Fern$/ });
/**
 * The exact match keeps "Assign to" from also finding "Assign to me".
 */
const item = (name: string) => page.getByRole("menuitem", { name, exact: true });
const getItems = () =>
  page
    .getByRole("menuitem")
    .elements()
    .map((element) => element.textContent);

/**
 * The view follows the silo unless it is given, so `openFern("trash")` opens the trash view and
 * `openFern()` opens "all". The ticket is moved through the API before the screen opens, so the
 * screen never shows it in the inbox first.
 */
async function openFern(silo?: TicketSilo, { as = Teammate.Owner as string, view = (silo ?? "all") as string } = {}) {
  await openWorkspace({ as });
  const { ticket_id } = await sandbox.startTicket({ from: "ada@mail.example", subject: "Fern", text: "Hello" });
  if (silo) await unwrap(ticketsClient().moveToSilo(ticket_id, silo));
  const screen = await openTicket(ticket_id, { view });
  await expect.element(thread).toBeVisible();
  return { id: ticket_id, screen };
}

async function openRowMenu(): Promise<void> {
  await row.hover();
  await list.getByRole("button", { name: "More actions" }).click();
}

test.each([
  ["archive", Teammate.Owner, ["Unarchive", "Block sender", "Move to Trash"]],
  ["spam", Teammate.Owner, ["Not spam", "Delete forever"]],
  ["trash", Teammate.Agent, ["Restore", "Block sender"]],
] as const)("in %s, %s is offered %j", async (silo, as, items) => {
  await openFern(silo, { as });
  await openRowMenu();
  // Polling waits for the menu to render, and the comparison also fixes the order of the items.
  await expect.poll(getItems).toEqual(items);
});

test("a row's menu assigns the ticket, and changes its priority", async () => {
  await openFern();
  await openRowMenu();
  await item("Assign to me").click();
  await expect.element(thread).toHaveTextContent("Assignment changed - Unassigned to Nora");
  await openRowMenu();
  // The ticket now has a teammate, and the item is offered only for an unassigned one.
  await expect.element(item("Assign to me")).not.toBeInTheDocument();
  await item("Assign to").click();
  await page.getByPlaceholder("Search teammates").fill("Tom");
  await page.getByRole("option", { name: /Tom/ }).click();
  // The menu has to be gone before the next one is opened, or a locator could hit the old one.
  await expect.element(item("Assign to")).not.toBeInTheDocument();
  await expect.element(thread).toHaveTextContent(/Nora \w+ to Tom/);
  await openRowMenu();
  await item("Priority").click();
  await item("Urgent").click();
  await expect.element(thread).toHaveTextContent("Priority changed - Medium to Urgent");
});

test("archiving the open ticket opens the next; a failure and the spam item move nothing", async () => {
  const { id, screen } = await openFern();
  const moveTo = async (name: string) => {
    await page.getByRole("main").getByRole("button", { name: "More actions" }).first().click();
    await item("Move to").click();
    await item(name).click();
  };
  // Only the first silo request fails, so the same move further down goes through.
  await sandbox.setFaults({ fail: [{ match: "/silo", status: 400, times: 1 }] });
  await moveTo("Move to Archive");
  await expect.element(page.getByText("Couldn't move ticket to Archive.")).toBeVisible();
  await moveTo("Move to Spam");
  // Choosing spam only opens a modal, so the store is what shows the result. Closing it leaves the
  // ticket where it was.
  const { currentModal, closeModal } = useInboxTicketsStore.getState();
  expect(currentModal).toMatchObject({ ticketID: id, variant: "moveToSpam", location: "ticket_details" });
  closeModal();
  await expect.element(row).toBeVisible();

  await moveTo("Move to Archive");
  await expect.element(row).not.toBeInTheDocument();
  // The address drops the ticket's ID once the next ticket has taken its place.
  await expect.poll(screen.getUrl).not.toContain(id);
});

test("the footer brings an archived ticket back, and what is typed then is its reply", async () => {
  await openFern("archive", { view: "all" });
  await expect.element(page.getByTestId("ticket-footer")).toHaveTextContent("You can't edit archived tickets.");
  await page.getByRole("button", { name: "Unarchive" }).click();
  const reply = page.getByTestId("message-box");
  // The keyboard input below goes to whatever has the focus, so the box must hold it before the
  // typing starts.
  await expect.element(reply).toHaveFocus();
  await userEvent.keyboard("Hello Ada");
  await expect.element(reply).toHaveTextContent("Hello Ada");
  await expect.element(row).toBeVisible();
});

test.each([
  ["2026-11-27", "2026-12-08", true],
  ["2026-11-28", "2026-12-08", false],
  ["2026-11-27", "2026-12-09", false],
])("to an account of %s, merging is new on %s: %s", (created, today, isNew) => {
  // Noon in UTC keeps the calendar day the same in zones up to eleven hours ahead or twelve
  // behind.
  expect(isMergeNew(`${created}T12:00:00Z`, `${today}T12:00:00Z`)).toBe(isNew);
});
