/*
 * Holds the core operations on stored tickets: building messages and tickets, finding them, and
 * applying changes. A new ticket goes from `createTicket` to `addTicket`, which stores and
 * announces it; later changes go through `updateTicket`, which calls `applyUpdate` to write and
 * log them and then emits `ticketChanged`. Tickets are mutated in place, so whoever holds a
 * reference sees the new state, and old values must be read beforehand. Both storing and updating
 * apply `getRelease`, so an unfinished ticket doesn't keep an agent who can't answer it.
 */
import { isEqual, partition } from "es-toolkit";
import { FernholtAgentRole, TicketPriority, TicketSilo, TicketStatus } from "@/services/fernholt/fernholt-api.types";
import type { FernholtAgent, FernholtRecord } from "@/services/fernholt/help-desk.types";
import type {
  Ticket,
  TicketAttachment,
  TicketEvent,
  TicketMessageEvent,
  TicketPerson,
} from "@/services/fernholt/tickets/tickets.types";
import type { Backend } from "../../../core/backend";
import { idFrom, newId } from "../../../core/ids";
import { found } from "../../../core/service-error";
import type { HelpDesk, StoredTicket } from "../help-desk.types";
import { getDocumentHtml, getDocumentText, getHtmlText, linkImages, toHtml } from "./ticket-texts";

/** Later than the last change, so that the page never takes the new copy for an old one. */
export function touch<Entity extends Pick<FernholtRecord, "updatedAt">>(record: Entity): Entity {
  // If the record was last changed in this same millisecond, or carries a later date, one
  // millisecond is added to the old value: 12:00:00.000 becomes 12:00:00.001. Mutates the record
  // and returns it, so that it can be passed on directly.
  record.updatedAt = new Date(Math.max(Date.now(), Date.parse(record.updatedAt) + 1)).toISOString();
  return record;
}

export const toAuthor = ({ ID, name }: FernholtAgent): TicketEvent["author"] => ({ ID, name, type: "agent" });

export const isMessage = (event: TicketEvent): event is TicketMessageEvent => event.type === "message";

/**
 * A message before its missing formats are filled in. One of the three text forms is enough; with
 * none, the message is empty.
 */
export interface MessageDraft {
  text?: string;
  richTextHtml?: string;
  richTextObj?: TicketMessageEvent["message"]["richTextObj"];
  isPrivate?: boolean;
  attachments?: TicketAttachment[];
}

export function createMessageEvent(
  author: TicketEvent["author"],
  draft: MessageDraft,
  date?: string,
): TicketMessageEvent {
  const { isPrivate = false, attachments = [] } = draft;
  // Runs before the text and HTML are derived, so that both come from the document with its images
  // linked.
  const richTextObj = draft.richTextObj && linkImages(draft.richTextObj, attachments);
  // A form that is given is kept as it is; a missing one is derived, preferably from the rich
  // document. Plain text falls back on the HTML, and HTML on the text computed here, which is why
  // this line comes first.
  const text = draft.text ?? (richTextObj ? getDocumentText(richTextObj) : getHtmlText(draft.richTextHtml ?? ""));
  const richTextHtml = draft.richTextHtml ?? (richTextObj ? getDocumentHtml(richTextObj) : toHtml(text));
  return {
    ID: newId(),
    type: "message",
    date: date ?? new Date().toISOString(),
    author,
    message: { text, richTextHtml, richTextObj, isPrivate, attachments },
    deliveryStatus: author.type === "agent" ? (isPrivate ? "internalNote" : "sent") : undefined,
  };
}

/** A business may have the service sign its replies, in place of the composer. */
export function withSignature({ license }: HelpDesk, { signature }: FernholtAgent, draft: MessageDraft): MessageDraft {
  const { richTextObj, attachments = [], isPrivate } = draft;
  // Private notes stay unsigned, as do messages without a rich document, since the signature is
  // appended as a node of it. In these cases the very same draft is returned.
  if (!license.settings.appendAgentSignature || isPrivate || !richTextObj || !signature?.richTextObj) return draft;
  // The signature's images have to travel with the message, because `createMessageEvent` links
  // images against its attachments.
  const images = (signature.attachments ?? []).map((image) => ({ ...image, external: true }));
  return {
    ...draft,
    richTextObj: [...richTextObj, { type: "paragraph", signature: true, children: signature.richTextObj }],
    attachments: [...attachments, ...images],
  };
}

/** That of the last outgoing e-mail; notes don't count. */
const getDeliveryStatus = (events: TicketEvent[]) =>
  events.filter(isMessage).findLast(({ deliveryStatus, message }) => deliveryStatus && !message.isPrivate)
    ?.deliveryStatus;

export type NewTicket = Pick<Ticket, "subject" | "requester" | "source" | "assignment"> &
  Partial<Omit<Ticket, "events">> & { events: TicketEvent[] };

/**
 * Expects the events in order of time: the first gives the creation date, the last `updatedAt`,
 * and the last message `lastMessageAt`. The given fields are spread last and override each
 * default, even where a key is present with `undefined`.
 */
export function createTicket(fields: NewTicket, id = newId()): StoredTicket {
  const firstDate = fields.events[0]?.date ?? new Date().toISOString();
  return {
    ID: id,
    shortID: idFrom(id).slice(0, 6),
    status: TicketStatus.Open,
    priority: TicketPriority.Medium,
    silo: TicketSilo.Tickets,
    teamIDs: [fields.assignment.team.ID],
    tagIDs: [],
    followers: [],
    cc: [],
    childTickets: [],
    customFields: {},
    createdAt: firstDate,
    updatedAt: fields.events.at(-1)?.date ?? firstDate,
    lastMessageAt: fields.events.findLast(({ type }) => type === "message")?.date,
    deliveryStatus: getDeliveryStatus(fields.events),
    ...fields,
  };
}

/** Whether the agent answers tickets, and those of the given team. From outside it, they can only write notes there. */
export function canAnswer({ records }: HelpDesk, agentId: string, teamId?: string): boolean {
  // Only the first role counts. An ID that matches no agent gives false, and without a team ID the
  // team isn't checked.
  const agent = records.agents.find(({ ID, roles }) => ID === agentId && roles[0] !== FernholtAgentRole.Viewer);
  return agent !== undefined && (!teamId || agent.teamIDs.includes(teamId));
}

const DONE: TicketStatus[] = [TicketStatus.Solved, TicketStatus.Closed];

/** Until it is done, a ticket whose teammate can't answer it has to stand under "Unassigned", where its team finds it. */
export function getRelease(helpDesk: HelpDesk, { status, assignment }: Ticket): Pick<Ticket, "assignment"> | undefined {
  const { team, agent } = assignment;
  // Example: an agent has left the team of a solved ticket. The ticket keeps the name, but once it
  // is reopened the status no longer excuses it, and the agent becomes null while the team stays.
  const isFine = agent === null || DONE.includes(status) || canAnswer(helpDesk, agent.ID, team.ID);
  return isFine ? undefined : { assignment: { team, agent: null } };
}

export function addTicket({ workspace, helpDeskEvents }: Backend, ticket: StoredTicket): StoredTicket {
  const { tickets, license } = workspace.helpDesk;
  // The release is merged in before the event is emitted, so listeners never see the unfit
  // assignment. With no release, `Object.assign` ignores the `undefined`.
  tickets.set(ticket.ID, Object.assign(ticket, getRelease(workspace.helpDesk, ticket)));
  helpDeskEvents.emit("ticketChanged", { ticket, isNew: true });
  const { detailedSource } = ticket.source;
  // The license lists the sources in use. The first ticket from a new one extends the list and
  // announces the license as changed; later tickets skip this.
  if (!license.availableSources.includes(detailedSource)) {
    license.availableSources = [...license.availableSources, detailedSource];
    helpDeskEvents.emit("recordChanged", { target: "licenses", action: "update", record: touch(license) });
  }
  return ticket;
}

type EventOrigin = Pick<TicketEvent, "author" | "date" | "source">;

/** The fields whose changes are added to a ticket's history. */
const LOGGED_FIELDS = [
  "subject",
  "status",
  "priority",
  "silo",
  "assignment",
  "requester",
  "cc",
  "followers",
  "childTickets",
] as const;

function createChangeEvents(
  before: StoredTicket,
  after: StoredTicket,
  { author, date, source }: EventOrigin,
): TicketEvent[] {
  // An event holds its change under a key named like its type: a new status gives type "status"
  // and `status: { old, new }`.
  const create = (type: string, change: unknown) =>
    ({ ID: newId(), type, date, author, source, [type]: change }) as TicketEvent;
  // Compares by content, so an equal copy of a list logs nothing.
  const events = LOGGED_FIELDS.filter((name) => !isEqual(before[name], after[name])).map((name) =>
    create(name, { old: before[name], new: after[name] }),
  );
  // Handled apart from the other fields because the event is called "tags" but the field `tagIDs`.
  const hasNewTags = !isEqual(before.tagIDs, after.tagIDs);
  return hasNewTags ? [...events, create("tags", { old: before.tagIDs, new: after.tagIDs })] : events;
}

interface TicketUpdate {
  changes?: Partial<Ticket>;
  message?: TicketMessageEvent;
  /** Something else that has happened. */
  event?: TicketEvent;
  author: TicketEvent["author"];
  /** Marks the logged changes, for example as those of a skill run. */
  source?: TicketEvent["source"];
}

/** Changes the ticket and logs what has changed, without a push. */
export function applyUpdate(
  ticket: StoredTicket,
  { changes, message, event, author, source }: TicketUpdate,
  date = message?.date ?? event?.date ?? new Date().toISOString(),
): void {
  // A shallow copy is enough only as long as changes bring new arrays and objects. A list altered
  // in place would be the same in both, and its change would go unlogged.
  const before = { ...ticket };
  Object.assign(ticket, changes);
  const added = [message, event].filter((candidate) => candidate !== undefined);
  // A reply goes to the recipients that are set along with it.
  const [recipientChanges, otherChanges] = partition(
    changes ? createChangeEvents(before, ticket, { author, date, source }) : [],
    ({ type }) => type === "requester" || type === "cc",
  );
  // Recipient changes come first, then the message and the other event, then the remaining
  // changes. A reply that sets a new cc and solves the ticket is logged as cc, message, status.
  ticket.events = [...ticket.events, ...recipientChanges, ...added, ...otherChanges];
  if (message) {
    ticket.lastMessageAt = message.date;
    ticket.deliveryStatus = getDeliveryStatus(ticket.events);
  }
}

export function updateTicket(backend: Backend, ticket: StoredTicket, update: TicketUpdate): StoredTicket {
  const previousStatus = ticket.status;
  // Judged on the ticket as it will be, so a new status, agent or team in the same update counts.
  // The release is spread last below and overrides an assignment in the changes; it is logged
  // along with them.
  const release = getRelease(backend.workspace.helpDesk, { ...ticket, ...update.changes });
  applyUpdate(ticket, { ...update, changes: { ...update.changes, ...release } });
  // The status before the update was saved above, since the ticket now holds the new one. `touch`
  // runs even if nothing was logged.
  backend.helpDeskEvents.emit("ticketChanged", { ticket: touch(ticket), isNew: false, previousStatus });
  return ticket;
}

/** What a customer's question changes in the ticket that it is added to, so that it is found until it is answered. */
export const reopen = ({ silo }: StoredTicket): Partial<Ticket> => ({
  status: TicketStatus.Open,
  silo: silo === TicketSilo.Spam ? silo : TicketSilo.Tickets,
});

export function findTicket({ workspace }: Backend, id: string): StoredTicket {
  const { tickets } = workspace.helpDesk;
  // The direct lookup by full ID comes first; only if it fails are all tickets searched for the
  // short ID.
  return found(tickets.get(id) ?? [...tickets.values()].find(({ shortID }) => shortID === id), "Ticket");
}

export const toPerson = ({ ID, name }: FernholtAgent): TicketPerson => ({ ID, name });
