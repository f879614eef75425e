/*
 * Opens tickets for browser tests and finds sample tickets by subject, through the same client
 * that the app uses.
 */
import { page } from "vitest/browser";
import { unwrap } from "@/foundation/http/api-client";
import { ticketsClient } from "@/services/fernholt/tickets/tickets.instance";
import { renderScreen } from "@/testing/render-screen";
import { ticketRoutes } from "./ticket-routes";

export const thread = page.getByRole("log", { name: "Conversation" });

/**
 * `view` is a path segment: "details" opens the ticket's own page, other names a list view with
 * the ticket beside it.
 */
export const openTicket = (id: string, { view = "all", width = 1600 } = {}) =>
  renderScreen(ticketRoutes, { at: `/inbox/tickets/${view}/${id}`, width });

/** The ID of the sample ticket with that subject. */
export async function findSampleTicket(subject: string): Promise<string> {
  const [ticket] = (await unwrap(ticketsClient().list({ query: subject }))).tickets;
  if (!ticket) throw new Error(`The sample has no ticket "${subject}".`);
  return ticket.ID;
}
