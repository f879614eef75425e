/*
 * Turns a ticket script into a stored ticket by replaying its steps on one ticket object, which is
 * changed in place. playTicket finds or adds the customer, creates the ticket without events and
 * sets its starting fields; only then does each step run, in the order of the script. Links to a
 * chat or a parent ticket follow, because they need the finished history, and the ticket enters
 * the help desk's map last. Ids are made from names and keys, which is how separate scripts refer
 * to the same customer, chat or ticket. The teammates have to be in the help desk's records before
 * a script is played.
 */
import { deburr } from "es-toolkit";
import type { Ticket, TicketAttachment, TicketEvent } from "@/services/fernholt/tickets/tickets.types";
import { idFrom } from "../../../core/ids";
import type { Workspace } from "../../../core/workspace";
import { storeImage } from "../../chats/sample/images";
import { describeFile, storeFile } from "../../files/files";
import type { StoredTicket } from "../help-desk.types";
import { applyUpdate, createMessageEvent, createTicket, toAuthor, toPerson } from "../tickets/tickets";
import { addContact } from "../tickets/tickets-of-customers";
import { getRuleId, getTagId, Rule, TeamId } from "./ids";
import type { MessageExtras, ScriptedFields, Step, TicketScript } from "./script";

/**
 * Accents are removed, capitals lowered and spaces turned into dots, so "Win A Prize" gives
 * `win.a.prize` before the at sign.
 */
export const getEmail = (name: string) => `${deburr(name).toLowerCase().replaceAll(" ", ".")}@example.com`;

/**
 * The key alone decides the id, so `merge` can find a parent by its key. Two scripts with the same
 * key would end up as one entry in the map.
 */
const getTicketId = (key: string) => idFrom(`ticket ${key}`);

function findAgent({ helpDesk }: Workspace, firstName: string) {
  // The first agent whose name begins with the given text wins, and case counts. Two teammates
  // with the same first name can't be told apart unless the script gives more of the name.
  const agent = helpDesk.records.agents.find(({ name }) => name.startsWith(firstName));
  if (!agent) throw new Error(`The sample has no teammate called ${firstName}`);
  return agent;
}

/**
 * The fixed words and the rule names are tested before the teammates, so a misspelt `by` falls
 * through to findAgent and throws.
 */
function findAuthor(workspace: Workspace, { requester, source }: Ticket, by: string): TicketEvent["author"] {
  if (by === "customer") return { ID: source.customerID ?? requester.email, name: requester.name, type: "client" };
  if (by === "system") return { ID: "system", type: "system" };
  if (Object.values(Rule).includes(by)) return { ID: getRuleId(by), name: by, type: "rule" };
  return toAuthor(findAgent(workspace, by));
}

function toChanges(
  workspace: Workspace,
  { assignment }: Ticket,
  { team, agent, tags, followers, ...fields }: ScriptedFields,
): Partial<Ticket> {
  const toTeammate = (firstName: string) => toPerson(findAgent(workspace, firstName));
  // `assignment` is always written, with the missing half filled from the ticket: `{ agent: "Tom"
  // }` keeps the current team. The other keys appear only when given, so that they don't overwrite
  // existing values with undefined. An empty `tags` array does count as given and clears the tags.
  return {
    ...fields,
    assignment: { team: team ? { ID: team } : assignment.team, agent: agent ? toTeammate(agent) : assignment.agent },
    ...(team && { teamIDs: [team] }),
    ...(tags && { tagIDs: tags.map(getTagId) }),
    ...(followers && { followers: followers.map(toTeammate) }),
  };
}

function storeAttachments(workspace: Workspace, { images = [], files = {} }: MessageExtras): TicketAttachment[] {
  const storeText = ([name, text]: [string, string]) =>
    storeFile(workspace, { name, type: "text/plain", content: new TextEncoder().encode(text) }, idFrom(name));
  const urls = [...images.map((name) => storeImage(workspace, name)), ...Object.entries(files).map(storeText)];
  return urls.map((url) => {
    const { name, content_type: type, size } = describeFile(workspace, url);
    return { ID: idFrom(url), cid: name, name, url, type, size };
  });
}

function playStep(workspace: Workspace, ticket: StoredTicket, step: Step, now: number): void {
  // `ago` is in minutes: 190 gives 11,400,000 ms, or 3 hours 10 minutes before `now`.
  const date = new Date(now - step.ago * 60_000).toISOString();
  const author = findAuthor(workspace, ticket, step.by);
  if (ticket.events.length === 0) ticket.createdAt = date;
  ticket.updatedAt = date;
  if ("changes" in step) {
    applyUpdate(ticket, { author, changes: toChanges(workspace, ticket, step.changes), source: step.source }, date);
  } else if ("event" in step) {
    // The number of events so far makes the id unique within the ticket, so it has to be read
    // before applyUpdate adds this one.
    const event = { ...step.event, ID: idFrom(`${ticket.ID} ${ticket.events.length}`), date, author };
    if (event.type === "rating") ticket.rating = event.rating;
    applyUpdate(ticket, { author, event });
  } else {
    const { html, deliveryStatus, ...draft } = step.message;
    const attachments = storeAttachments(workspace, draft);
    const message = createMessageEvent(author, { ...draft, richTextHtml: html, attachments }, date);
    // Only a message created as "sent" takes the script's status, or "delivered" without one; with
    // any other status, the script's value is ignored.
    if (message.deliveryStatus === "sent") message.deliveryStatus = deliveryStatus ?? "delivered";
    applyUpdate(ticket, { author, message });
  }
}

function linkToChat({ chats }: Workspace, ticket: StoredTicket, customer: string): void {
  const chat = chats.get(idFrom(`chat ${customer}`));
  const [first] = ticket.events;
  if (!chat || !first) return;
  Object.assign(ticket.source, { referenceType: "qtro2", referenceID: chat.thread.id });
  first.source = { sourceChat: { chatID: chat.id, threadID: chat.thread.id } };
}

function merge(workspace: Workspace, child: StoredTicket, parentKey: string): void {
  const parent = workspace.helpDesk.tickets.get(getTicketId(parentKey));
  if (!parent) throw new Error(`The sample has no ticket "${parentKey}" to merge into`);
  const author = toAuthor(findAgent(workspace, "Nora"));
  const toLink = ({ ID, shortID }: Ticket) => ({ ID, shortID });
  // The later of the two dates is used, so that merging never moves either ticket's `updatedAt`
  // back.
  const date = new Date(Math.max(Date.parse(child.updatedAt), Date.parse(parent.updatedAt))).toISOString();
  applyUpdate(child, { author, changes: { parentTicket: toLink(parent), status: "closed", updatedAt: date } }, date);
  applyUpdate(
    parent,
    { author, changes: { childTickets: [...parent.childTickets, toLink(child)], updatedAt: date } },
    date,
  );
}

/** Adds the script's ticket to the workspace, with the history that its steps make. */
export function playTicket(workspace: Workspace, script: TicketScript, now: number): void {
  // `source` is taken out of `fields` because createTicket combines it with `customerID`; left in,
  // it would replace that combination when the fields are assigned below. A customer's second
  // ticket needs its own `key`.
  const { customer, key = customer, steps, fromChat, mergedInto, source, ...fields } = script;
  const customerID = idFrom(`customer ${customer}`);
  const known = workspace.customers.get(customerID);
  const { requester = { name: customer, email: known?.email ?? getEmail(customer) } } = fields;
  const firstMailAt = new Date(now - (steps[0]?.ago ?? 0) * 60_000).toISOString();
  if (!known) addContact(workspace, { id: customerID, ...requester }, firstMailAt);
  const ticket = createTicket(
    {
      subject: script.subject,
      requester,
      assignment: { team: { ID: TeamId.General }, agent: null },
      source: { detailedSource: "email", customerID, ...source },
      language: "en",
      events: [],
    },
    getTicketId(key),
  );
  // Assigned directly, not through applyUpdate, as these are starting values and not changes in
  // the history. It must come before the steps, or it would undo what they set.
  Object.assign(ticket, toChanges(workspace, ticket, fields));
  for (const step of steps) playStep(workspace, ticket, step, now);
  const [first] = ticket.events;
  if (first?.author.type === "agent") ticket.createdBy = { ID: first.author.ID, name: first.author.name };
  if (fromChat) linkToChat(workspace, ticket, customer);
  if (mergedInto) merge(workspace, ticket, mergedInto);
  workspace.helpDesk.tickets.set(ticket.ID, ticket);
}
