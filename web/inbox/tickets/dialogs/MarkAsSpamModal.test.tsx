/*
 * Renders the dialog in a browser against a sandbox workspace and checks both variants by their
 * effects: the ticket's silo, the list of blocked senders, the toasts and the call to close.
 * `renderModal` receives one ticket from `email` and shows the dialog for it.
 */
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { unwrap } from "@/foundation/http/api-client";
import { TicketSilo } from "@/services/fernholt/fernholt-api.types";
import { spamClient } from "@/services/fernholt/spam/spam.instance";
import { openWorkspace, renderScreen, Teammate } from "@/testing/render-screen";
import { readTicket, receiveTickets, refuseTickets } from "../testing/ticket-actions";
import { MarkAsSpamModal } from "./MarkAsSpamModal";

const email = "offers@example.com";
const button = (name: string) => page.getByRole("button", { name, exact: true });
/**
 * Asks the API, so a toast that merely claims success can't satisfy a test.
 */
const isBlocked = async () => (await unwrap(spamClient().blocked.list())).some((sender) => sender.email === email);

async function renderModal(variant: "moveToSpam" | "blockSender", as?: string) {
  await openWorkspace({ as });
  const [ticketID] = await receiveTickets(["Cheap watches"], email);
  const onClose = vi.fn();
  const screen = await renderScreen(
    <MarkAsSpamModal {...{ ticketID, email, variant, onClose }} currentSilo={TicketSilo.Tickets} location="test" />,
  );
  // Closing follows the requests, so it is polled for, and it may happen just once.
  return { ...screen, ticketID, expectClosed: () => expect.poll(() => onClose).toHaveBeenCalledOnce() };
}

test("moving only leaves the sender alone, and a plain agent gets no link to the blocked list", async () => {
  const { ticketID, expectClosed } = await renderModal("moveToSpam", Teammate.Agent);
  await button("Move only").click();
  await expectClosed();
  // `onClose` is a mock and leaves the dialog on screen, so a link inside it would still be found
  // here.
  expect(page.getByRole("link").query()).toBeNull();
  expect((await readTicket(ticketID)).silo).toBe(TicketSilo.Spam);
  expect(await isBlocked()).toBe(false);
});

test("a sender is blocked even when the move fails, and the toast leads to the blocked list", async () => {
  const { ticketID, expectClosed, getUrl } = await renderModal("moveToSpam");
  // Refuses the change of silo alone; blocking is a separate request and goes through.
  await refuseTickets(`${ticketID}/silo`);
  await button("Move and block").click();
  await expectClosed();
  await expect.element(page.getByText("Couldn't move ticket to Spam.")).toBeVisible();
  expect(await isBlocked()).toBe(true);
  await button("Blocked list").click();
  await expect.poll(getUrl).toBe("/settings/security/spam/blocked");
});

test("a sender who is already blocked is no failure", async () => {
  await renderModal("blockSender");
  // Blocking the address beforehand makes the dialog's own request run into a conflict.
  await unwrap(spamClient().blocked.create({ email }));
  await button("Block sender").click();
  await expect.element(page.getByText("Ticket moved to Spam.")).toBeVisible();
  await expect.element(page.getByText(`${email} is already blocked.`)).toBeVisible();
});
