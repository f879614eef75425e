import { type QueryKey, useMutation } from "@tanstack/react-query";
import { isNotNil, pick, pickBy } from "es-toolkit";
import { unwrap } from "@/foundation/http/api-client";
import type { MutationHookOptions } from "@/foundation/query/resource";
import { resolveTicketId } from "./short-ids";
import { editCachedTicket, getCachedTicket, setTicket } from "./ticket-cache";
import { invalidateTicket } from "./tickets.get";
import { ticketsClient } from "./tickets.instance";
import type { NewTicket, Ticket, TicketChanges } from "./tickets.types";

export interface TicketUpdate {
  ticketID: string;
  data: TicketChanges;
}

/** The part of a request that changes the ticket's own fields, without a reply. */
type FieldChanges = Omit<TicketChanges, "message" | "isPrivate" | "transactionID" | "actions">;

function getFieldChanges({ message, isPrivate, transactionID, actions, ...fields }: TicketChanges): FieldChanges {
  return fields;
}

function applyChanges(ticket: Ticket, { assignment, customFields, ...fields }: FieldChanges): Ticket {
  return {
    ...ticket,
    ...fields,
    assignment: { ...ticket.assignment, ...assignment },
    customFields: pickBy({ ...ticket.customFields, ...customFields }, isNotNil) as Ticket["customFields"],
  };
}

/** The changes that take back exactly these changes. */
function invertChanges(ticket: Ticket, { assignment = {}, customFields = {}, ...fields }: FieldChanges): FieldChanges {
  const pickSame = <Source extends object>(source: Source, changed: object) =>
    pick(source, Object.keys(changed) as (keyof Source)[]);
  return {
    ...pickSame(ticket, fields),
    assignment: pickSame(ticket.assignment, assignment),
    customFields: Object.fromEntries(Object.keys(customFields).map((key) => [key, ticket.customFields[key] ?? null])),
  };
}

/** Shows the change at once. A failure takes back only its own fields, and keeps whatever has arrived meanwhile. */
export async function updateTicket({ ticketID, data }: TicketUpdate): Promise<Ticket> {
  const id = resolveTicketId(ticketID);
  const changes = getFieldChanges(data);
  const before = getCachedTicket(id);
  const finishEdit = editCachedTicket(id, (ticket) => applyChanges(ticket, changes));
  try {
    const ticket = await unwrap(ticketsClient().update(id, data));
    finishEdit();
    setTicket(ticket);
    return ticket;
  } catch (error) {
    finishEdit(before && ((ticket) => applyChanges(ticket, invertChanges(before, changes))));
    void invalidateTicket(id);
    throw error;
  }
}

export const useUpdateTicketMutation = (
  options?: MutationHookOptions<Ticket, TicketUpdate> & { mutationKey?: QueryKey },
) => useMutation({ ...options, mutationFn: updateTicket });

export async function createTicket(request: NewTicket): Promise<Ticket> {
  const ticket = await unwrap(ticketsClient().create(request));
  setTicket(ticket);
  return ticket;
}

export interface FollowerChanges {
  addFollowers?: string[];
  removeFollowers?: string[];
}

export async function updateTicketFollowers(ticketID: string, changes: FollowerChanges): Promise<void> {
  setTicket(await unwrap(ticketsClient().updateFollowers(ticketID, changes)));
}
