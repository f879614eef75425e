import { sortBy, unionBy } from "es-toolkit";
import { patchQuery, setQuery } from "@/foundation/query/cache-writes";
import type { Patch } from "@/foundation/query/patch-log";
import { queryClient } from "@/foundation/query/query-client.instance";
import { readEntityData } from "@/foundation/query/read-entity-data";
import { discardQuery, removeQuery } from "@/foundation/query/single-query";
import { mergeNewer } from "../merge-newer";
import { rememberShortId, resolveTicketId } from "./short-ids";
import { ticketKeys } from "./tickets.keys";
import type { Ticket } from "./tickets.types";

/** Edits whose requests are in flight. They stay on screen when a push or another response replaces the ticket. */
const unconfirmedEdits = new Set<{ ticketID: string; patch: Patch<Ticket> }>();

function withUnconfirmedEdits(ticket: Ticket): Ticket {
  let edited = ticket;
  for (const { ticketID, patch } of unconfirmedEdits) if (ticketID === ticket.ID) edited = patch(edited);
  return edited;
}

export const getCachedTicket = (id: string) =>
  readEntityData<Ticket>(queryClient(), ticketKeys.get(resolveTicketId(id)));

function addEvents(ticket: Ticket, events: Ticket["events"] = []): Ticket {
  const all = unionBy(events, ticket.events ?? [], (event) => event.ID);
  return { ...ticket, events: sortBy(all, [(event) => Date.parse(event.date)]) };
}

/** The newer copy wins. A list's copy carries only a few events, so it never takes the place of the whole history. */
export function mergeTickets(cached: Ticket | undefined, incoming: Ticket): Ticket {
  if (cached && mergeNewer(incoming)(cached) === cached) {
    return incoming.fullTicket && !cached.fullTicket ? addEvents(cached, incoming.events) : cached;
  }
  return withUnconfirmedEdits(incoming.fullTicket || !cached?.events ? incoming : addEvents(incoming, cached.events));
}

/** Caches a ticket from any response or push. `full` is false for the short copies that lists carry. */
export function setTicket(ticket: Ticket, full = true): void {
  rememberShortId(ticket);
  setQuery<Ticket>(ticketKeys.get(ticket.ID), { ...ticket, fullTicket: full }, mergeTickets);
}

/** Shows an edit at once. Returns a function to call when its request has ended, with the undo if it failed. */
export function editCachedTicket(ticketID: string, patch: Patch<Ticket>): (undo?: Patch<Ticket>) => void {
  const edit = { ticketID, patch };
  unconfirmedEdits.add(edit);
  patchQuery(ticketKeys.get(ticketID), patch);
  return (undo) => {
    unconfirmedEdits.delete(edit);
    if (undo) patchQuery<Ticket>(ticketKeys.get(ticketID), (ticket) => withUnconfirmedEdits(undo(ticket)));
  };
}

/**
 * Drops the ticket with its original messages and tag suggestions. With `notify`, a screen that shows the ticket
 * reads it again.
 */
export function removeCachedTicket(id: string, { notify = false } = {}): void {
  const key = ticketKeys.get(id);
  queryClient().removeQueries({ queryKey: key, predicate: ({ queryKey }) => queryKey.length > key.length });
  if (notify) discardQuery(key);
  else removeQuery(key);
}
