/*
 * Runs the merge dialog in a browser against a sandbox workspace. Each test receives its own
 * tickets and renders the loader for the primary one. Injected faults and merges made directly
 * through the API play the part of failing requests and of teammates who act at the same time.
 */
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { plainTextToDocument } from "@/conversation/ticket-text/rich-text-document";
import { unwrap } from "@/foundation/http/api-client";
import { ticketsClient } from "@/services/fernholt/tickets/tickets.instance";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { openWorkspace, renderScreen, sandbox } from "@/testing/render-screen";
import { readTicket, receiveTickets, refuseTickets } from "../testing/ticket-actions";
import { MergeTicketsLoader } from "./MergeTicketsLoader";

const button = (name: string) => page.getByRole("button", { name, exact: true });
/**
 * Matches the subject anywhere in the row's name, so no subject in a test may contain another.
 */
const row = (subject: string) => page.getByRole("row", { name: new RegExp(subject) });
/**
 * Bypasses the dialog, as a merge by a teammate would.
 */
const mergeInto = (id: string, childTicketID: string) => unwrap(ticketsClient().addChildTicket(id, { childTicketID }));

/** The e-mail address of a customer whom the workspace knows. */
async function findCustomerEmail(): Promise<string | undefined> {
  // The workspace is opened before the client is used.
  await openWorkspace();
  const { tickets } = await unwrap(ticketsClient().list());
  return tickets.find(({ source }) => source.customerID)?.requester.email;
}

test("merges in the order of selection, with the drafts, and after a failure keeps only what is left", async () => {
  const subjects = ["Primary", "First", "Second", "Third", "Fourth", "Elsewhere"] as const;
  const customer = await findCustomerEmail();
  const [primary, first, second, third, fourth, elsewhere] = await receiveTickets([...subjects], customer);
  // Only "Second" gets a draft, which has to end up on the primary ticket.
  const draft = plainTextToDocument("On its way");
  useInboxTicketsStore.getState().setDraftMessage(second, draft);
  const onClose = vi.fn();
  await renderScreen(<MergeTicketsLoader masterTicketID={primary} onClose={onClose} />);
  await expect.element(button("Continue")).toBeDisabled();
  // Clicked against the order of receipt: the `[fourth, second]` expected at the end would be the
  // other way round if merging followed receipt.
  for (const subject of ["Fourth", "Third", "Second", "First"]) await row(subject).getByText(subject).click();
  expect(row("Primary").query()).toBeNull();
  await button("Continue").click();

  // Hits the first merge of the attempt, so nothing is merged and the message is the one for a
  // count of zero.
  await refuseTickets(`${primary}/childTickets`);
  await button("Merge tickets").click();
  await expect.element(page.getByText("Couldn't merge tickets.")).toBeVisible();
  await refuseTickets();
  // A teammate is faster.
  for (const id of [third, first]) await mergeInto(elsewhere, id);
  // The order is Fourth, Third, Second, First. Fourth is merged, Third fails because it now
  // belongs to Elsewhere, and the loop stops. Checking the rest removes Third and First, which
  // leaves Second for the next attempt.
  await button("Merge tickets").click();
  await expect.element(page.getByText("Some tickets couldn't be merged.")).toBeVisible();
  for (const subject of ["Fourth", "Third", "First"]) await expect.element(row(subject)).not.toBeInTheDocument();
  await expect.element(row("Second")).toBeVisible();
  // The request for Second loses its response once, yet the dialog has to finish and list Second a
  // single time.
  await sandbox.setFaults({ fail: [{ match: `${primary}/childTickets`, loses_response: true, times: 1 }] });
  await button("Merge tickets").click();
  await expect.poll(() => onClose).toHaveBeenCalledOnce();
  expect((await readTicket(primary)).childTickets.map(({ ID }) => ID)).toEqual([fourth, second]);
  // The draft is now stored under the primary ticket, and the entry for Second is gone.
  expect(useInboxTicketsStore.getState().draftMessages).toEqual({ [primary]: draft });
});

test("offers the others once the only selected ticket has been merged elsewhere", async () => {
  const subjects = ["Primary", "Taken", "Elsewhere"] as const;
  const [primary, taken, elsewhere] = await receiveTickets([...subjects], await findCustomerEmail());
  await renderScreen(<MergeTicketsLoader masterTicketID={primary} onClose={vi.fn()} />);
  await row("Taken").getByText("Taken").click();
  await button("Continue").click();
  // Happens while the confirm step is open, so the dialog holds a choice that is out of date.
  await mergeInto(elsewhere, taken);
  await button("Merge tickets").click();
  // Elsewhere was never chosen, so its row shows that the dialog has gone back to selecting.
  await expect.element(row("Elsewhere").getByRole("checkbox")).toBeVisible();
  await expect.element(row("Taken")).not.toBeInTheDocument();
});

test("offers nothing for a customer's only ticket", async () => {
  await openWorkspace();
  // Uses an address other than the known customer's, so there is nothing else to offer.
  const [id] = await receiveTickets(["Primary"], "stranger@example.org");
  await renderScreen(<MergeTicketsLoader masterTicketID={id} onClose={vi.fn()} />);
  await expect.element(page.getByText(/^This customer has no other recent tickets/)).toBeVisible();
});

test("says when the candidates can't be loaded", async () => {
  const [id] = await receiveTickets(["Primary"], await findCustomerEmail());
  // Set once the ticket has been received, so that it meets the dialog's requests.
  await sandbox.setFaults({ fail: [{ match: "/v1/tickets", status: 400 }] });
  await renderScreen(<MergeTicketsLoader masterTicketID={id} onClose={vi.fn()} />);
  await expect.element(page.getByText("Couldn't load tickets")).toBeVisible();
});
