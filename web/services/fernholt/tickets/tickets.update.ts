/*
 * Sends ticket changes to the service and keeps the cached ticket in step with them. Field and tag
 * edits go through `editTicket`, which shows them at once, queues them by ticket and field, and
 * then stores the reply or takes the edit back. Recipients and subject are first checked against a
 * freshly fetched ticket, because they may have changed since the editor was opened. Creation goes
 * through `createOnce`, so that a repeated attempt can find and correct the ticket an earlier one
 * made.
 */
import { isEqual, isNotNil, mapValues, pick, pickBy, union, without } from "es-toolkit";
import { runInOrder } from "@/foundation/async/run-in-order";
import { rebaseEdits } from "@/foundation/changes/apply-changes";
import { guardText } from "@/foundation/changes/text-conflict";
import { unwrap } from "@/foundation/http/api-client";
import { type Attempt, createOnce } from "@/foundation/http/create-once";
import type { Patch } from "@/foundation/query/patch-log";
import { fernholtAgentQuery } from "../agents/agents.get";
import { resolveTicketId } from "./short-ids";
import { editCachedTicket, getCachedTicket, setTicket } from "./ticket-cache";
import { invalidateTicket, refetchTicket } from "./tickets.get";
import { ticketsClient } from "./tickets.instance";
import type { NewTicket, Ticket, TicketChanges, TicketRecipient } from "./tickets.types";

export interface TicketUpdate {
  ticketID: string;
  data: TicketChanges;
}

/** The part of a request that changes the ticket's own fields, without a reply. */
type FieldChanges = Omit<TicketChanges, "message" | "isPrivate" | "transactionID" | "actions">;

/**
 * What is left here decides both what the cache shows and which edits wait for each other, so the
 * parts of a reply must not slip in.
 */
function getFieldChanges({ message, isPrivate, transactionID, actions, ...fields }: TicketChanges): FieldChanges {
  return fields;
}

/**
 * Requester, assignment and custom fields are merged; other fields, such as `tagIDs` and `cc`, are
 * replaced whole. A null custom field drops out: `order: "1", size: "M"` changed by `order: null,
 * color: "red"` gives `size: "M", color: "red"`.
 */
function applyToTicket(ticket: Ticket, { requester, assignment, customFields, ...fields }: FieldChanges): Ticket {
  return {
    ...ticket,
    ...fields,
    requester: { ...ticket.requester, ...requester },
    assignment: { ...ticket.assignment, ...assignment },
    customFields: pickBy({ ...ticket.customFields, ...customFields }, isNotNil) as Ticket["customFields"],
  };
}

/** The changes that take back exactly these changes. */
function invertChanges(
  ticket: Ticket,
  { requester, assignment = {}, customFields = {}, ...fields }: FieldChanges,
): FieldChanges {
  const pickSame = <Source extends object>(source: Source, changed: object) =>
    pick(source, Object.keys(changed) as (keyof Source)[]);
  // The result is applied by merging, so anything the edit added has to be overwritten explicitly.
  // A custom field that wasn't there before becomes null, which removes it, and `name: undefined`
  // clears a name that the old requester didn't have.
  return {
    ...pickSame(ticket, fields),
    ...(requester && { requester: { name: undefined, ...ticket.requester } }),
    assignment: pickSame(ticket.assignment, assignment),
    customFields: Object.fromEntries(Object.keys(customFields).map((key) => [key, ticket.customFields[key] ?? null])),
  };
}

interface TicketEdit {
  /** What it changes. Edits of the same field are sent one after another. */
  fields: string[];
  /**
   * It can be applied again to a newer copy that arrives during the request, so it must work from
   * the ticket it is given.
   */
  apply: Patch<Ticket>;
  undo?: Patch<Ticket>;
  send: () => Promise<Ticket>;
}

/** Shows an edit at once. A failure takes back only that edit, and keeps whatever has arrived meanwhile. */
async function editTicket(id: string, { fields, apply, undo, send }: TicketEdit): Promise<Ticket> {
  // Comes before the queue, so an edit that has to wait for its turn is visible already.
  const finishEdit = editCachedTicket(id, apply);
  try {
    const ticket = await runInOrder(
      fields.map((field) => `${id} ${field}`),
      send,
    );
    // The edit ends before the reply is stored, so that what shows from then on is the service's
    // version.
    finishEdit();
    setTicket(ticket);
    return ticket;
  } catch (error) {
    // After a failure the service's state is uncertain, so the ticket is also marked for
    // reloading. That isn't awaited, and the caller gets the error without delay.
    finishEdit(undo);
    void invalidateTicket(id);
    throw error;
  }
}

export async function updateTicket({ ticketID, data }: TicketUpdate): Promise<Ticket> {
  const id = resolveTicketId(ticketID);
  const changes = getFieldChanges(data);
  // Must be read before `editTicket` applies the change, or the undo would restore the new values.
  // Without a cached copy there is nothing to restore and no undo.
  const before = getCachedTicket(id);
  return editTicket(id, {
    fields: Object.keys(changes),
    apply: (ticket) => applyToTicket(ticket, changes),
    undo: before && ((ticket) => applyToTicket(ticket, invertChanges(before, changes))),
    // Sends `data` and not `changes`, so a reply and its transaction travel in the same request as
    // the field changes.
    send: () => unwrap(ticketsClient().update(id, data)),
  });
}

const withTag = (tagID: string, isOn: boolean) => (ticket: Ticket) => ({
  ...ticket,
  tagIDs: isOn ? union(ticket.tagIDs, [tagID]) : without(ticket.tagIDs, tagID),
});

/** Adds or removes one tag, and leaves the others to whoever changes them. */
export function setTicketTag(ticketID: string, tagID: string, isOn: boolean): Promise<Ticket> {
  const id = resolveTicketId(ticketID);
  // The tag ID serves as the field name, so switching one tag on and off stays in order while
  // edits of different tags don't wait for each other.
  return editTicket(id, {
    fields: [tagID],
    apply: withTag(tagID, isOn),
    undo: withTag(tagID, !isOn),
    send: () => unwrap(isOn ? ticketsClient().addTag(id, { tagIDs: [tagID] }) : ticketsClient().removeTag(id, tagID)),
  });
}

/** The service takes only the whole list, so the change is made to the one that it has by now. */
export async function updateTicketRecipients(
  ticketID: string,
  edited: TicketRecipient[],
  opened: TicketRecipient[],
): Promise<Ticket> {
  // `opened` is the list the agent started from. Its difference from `edited` is carried over to
  // the fresh `cc`, so a recipient someone else added meanwhile isn't lost.
  const { cc } = await refetchTicket(ticketID);
  return updateTicket({ ticketID, data: { cc: rebaseEdits(opened, edited, cc) } });
}

export async function updateTicketSubject(ticketID: string, subject: string, opened: string): Promise<Ticket> {
  // Runs before the update, so if the guard throws, no subject is sent.
  guardText(opened, subject, (await refetchTicket(ticketID)).subject, ticketID);
  return updateTicket({ ticketID, data: { subject } });
}

/** The tickets that may be the requested one: of the chat, or else the agent's own with this requester and subject. */
async function fetchSimilarTickets({ threadID, customerID, requester, subject }: NewTicket): Promise<Ticket[]> {
  const { ID: ownID } = await fernholtAgentQuery.ensure();
  // The service narrows the list by customer or e-mail address only; the thread, or the subject
  // and creator, are compared below.
  const customer = threadID ? { customerID } : { "requester.email": requester.email };
  const { tickets } = await unwrap(ticketsClient().list({ ...customer, eventsScope: "none" }));
  return tickets.filter((ticket) =>
    threadID ? ticket.source.referenceID === threadID : ticket.subject === subject && ticket.createdBy?.ID === ownID,
  );
}

export interface CreatedTicket {
  ticket: Ticket;
  /** An earlier attempt has made it, and the message or its recipients have changed since. */
  hasEarlierMessage: boolean;
}

/**
 * The defaults make an absent list equal to an empty one, so that leaving out `tagIDs` doesn't
 * count as a change.
 */
function getFields({ subject, requester, priority, status, assignment, ...optional }: NewTicket) {
  const { tagIDs = [], cc = [], customFields = {} } = optional;
  return { subject, requester, priority, status, assignment, tagIDs, cc, customFields };
}

async function correctTicket(ticket: Ticket, request: NewTicket, madeFor: NewTicket): Promise<Ticket> {
  const earlier = getFields(madeFor);
  const changes: TicketChanges = pickBy(getFields(request), (value, key) => !isEqual(value, earlier[key]));
  // The service merges custom fields by key, so a field that was dropped since must be sent as
  // null. With `order: "1", size: "M"` before and `order: "2"` now, this sends `order: "2", size:
  // null`.
  if (changes.customFields) {
    changes.customFields = { ...mapValues(earlier.customFields, () => null), ...changes.customFields };
  }
  return Object.keys(changes).length > 0 ? updateTicket({ ticketID: ticket.ID, data: changes }) : ticket;
}

/** What can't be taken back. A chat's transcript is the service's, and grows by itself. */
const getDelivery = ({ requester, cc, isPrivate, secondMessage, threadID, message }: NewTicket) => [
  requester.email,
  cc,
  isPrivate,
  secondMessage,
  !threadID && message,
];

/**
 * A request without a transaction has no files to add, whatever the earlier one had.
 */
const hasNewFiles = (request: NewTicket, madeFor: NewTicket) =>
  request.transactionID !== undefined && request.transactionID !== madeFor.transactionID;

const sendNewTicket = createOnce({
  create: async (request: NewTicket): Promise<CreatedTicket> => ({
    ticket: await unwrap(ticketsClient().create(request)),
    hasEarlierMessage: false,
  }),
  // Remembers the similar tickets by ID. If the mark holds `t1` and `find` later sees `t1` and
  // `t2`, then `t2` is taken as the one that was made.
  getMark: async (request) => (await fetchSimilarTickets(request)).map(({ ID }) => ID),
  async find(request, earlierIds) {
    const made = (await fetchSimilarTickets(request)).find(({ ID }) => !earlierIds.includes(ID));
    // The list was requested without events, so the ticket is read again by its ID.
    return made && { ticket: await unwrap(ticketsClient().get(made.ID)), hasEarlierMessage: false };
  },
  update: async ({ ticket }, request, madeFor) => ({
    ticket: await correctTicket(ticket, request, madeFor),
    hasEarlierMessage: !isEqual(getDelivery(request), getDelivery(madeFor)) || hasNewFiles(request, madeFor),
  }),
});

export async function createTicket(request: NewTicket, attempt: Attempt): Promise<CreatedTicket> {
  const created = await sendNewTicket(request, attempt);
  setTicket(created.ticket);
  return created;
}

export interface FollowerChanges {
  addFollowers?: string[];
  removeFollowers?: string[];
}

/**
 * Unlike the edits above, this shows nothing until the reply arrives, and a failure leaves the
 * cache as it was.
 */
export async function updateTicketFollowers(ticketID: string, changes: FollowerChanges): Promise<void> {
  setTicket(await unwrap(ticketsClient().updateFollowers(ticketID, changes)));
}
