/*
 * Runs the ticket routes on a workspace without tickets and checks what the e-mail promo offers,
 * first to someone who can set up forwarding, then to an agent who can't.
 */
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { openWorkspace, renderScreen, sandbox, Teammate } from "@/testing/render-screen";
import { ticketRoutes } from "../../testing/ticket-routes";

const button = (name: string) => page.getByRole("button", { name, exact: true });

test("a business without e-mail is offered forwarding, can create a ticket, and sees its first mail arrive", async () => {
  await openWorkspace({ tickets: 0 });
  await renderScreen(ticketRoutes, { at: "/inbox/tickets/all" });
  await expect.element(button("Set up forwarding")).toBeVisible();
  await expect.element(button("New ticket")).toBeEnabled();
  // Created after the screen has rendered and without a reload, so the row can only appear if the
  // open page notices the new ticket.
  await sandbox.startTicket({ from: "ada@example.com", subject: "First mail", text: "Hello" });
  await expect.element(page.getByRole("button", { name: /, First mail$/ })).toBeVisible();
});

test("an agent who can't set up forwarding is led to the administrators", async () => {
  await openWorkspace({ tickets: 0, as: Teammate.Agent });
  // The catch-all route gives the administrators' path something to match, as only its URL is
  // checked.
  const screen = await renderScreen([...ticketRoutes, { path: "*", element: null }], { at: "/inbox/tickets/all" });
  await button("Ask an admin").click();
  await expect.poll(screen.getUrl).toMatch(/\/teammates\?roles=administrator$/);
});
