/*
 * Lists, reads, creates, changes and deletes tickets. Request bodies pass through the read
 * functions, which refuse bad values with invalidTicket and leave out what the request doesn't
 * name, so one readChanges serves both creating and patching. Small changes such as tags,
 * followers or silo are registered through change, which checks the editor, finds the ticket and
 * hands the computed fields to updateTicket. Files of a message are taken from their transaction.
 * Reading a list or a ticket can also make the caller's open connection follow it, in which case
 * the answer carries a request id.
 */
import { TicketPriority, TicketSilo, TicketStatus } from "@/services/fernholt/fernholt-api.types";
import type { FernholtAgent } from "@/services/fernholt/help-desk.types";
import type { Ticket, TicketsPage } from "@/services/fernholt/tickets/tickets.types";
import type { Backend } from "../../backend";
import {
  type Fields,
  getChoice,
  getOptionalFlag,
  getOptionalObject,
  getOptionalText,
  getOptionalTexts,
  getText,
  isFields,
} from "../../fields";
import type { StoredTicket } from "../../workspace/help-desk/help-desk.types";
import { matchesFilters, parseQuery, type TicketFilterValues } from "../../workspace/help-desk/ticket-filters";
import {
  addTicket,
  createMessageEvent,
  createTicket,
  findTicket,
  invalidTicket,
  type MessageDraft,
  toAuthor,
  toPerson,
  updateTicket,
} from "../../workspace/help-desk/tickets";
import { tellChatsOfDeletion, tellChatsOfTicket } from "../../workspace/help-desk/tickets-of-customers";
import { answer, readJson, type SandboxContext, type Service } from "../service";
import { requireAgent, requireEditor } from "./find-agent";
import { takeAttachments } from "./transactions";

const DEFAULT_PAGE_SIZE = 25;
const MAX_PAGE_SIZE = 100;
const CONNECTION_HEADER = "X-Fernholt-Connection-ID";
const REQUEST_HEADER = "x-fernholt-request-id";

/**
 * List pages go without the conversation; the route for a single ticket answers with its events.
 */
const withoutEvents = ({ events: _, ...ticket }: StoredTicket): Ticket => ticket;

function readNumber(
  filters: TicketFilterValues,
  name: string,
  fallback: number,
  max = Number.MAX_SAFE_INTEGER,
): number {
  const text = filters.get(name)?.[0];
  const value = text === undefined ? fallback : Number(text);
  // Number turns "abc" into NaN, so one check covers text, fractions and range: "abc", "2.5" and
  // "0" are refused, and so is a pageSize of "101".
  if (!Number.isInteger(value) || value < 1 || value > max) throw invalidTicket(`\`${name}\` is out of range`);
  return value;
}

function listTickets({ workspace }: Backend, filters: TicketFilterValues, agent: FernholtAgent): TicketsPage {
  const direction = filters.get("order")?.[0] === "asc" ? 1 : -1;
  // The map's values are copied into an array first, so sorting leaves the stored order alone.
  // Newest comes first unless order is "asc"; a ticket without lastMessageAt counts as the oldest.
  const found = [...workspace.helpDesk.tickets.values()]
    .filter((ticket) => matchesFilters(ticket, filters, agent))
    .sort((a, b) => direction * (a.lastMessageAt ?? "").localeCompare(b.lastMessageAt ?? ""));
  const pageSize = readNumber(filters, "pageSize", DEFAULT_PAGE_SIZE, MAX_PAGE_SIZE);
  const currentPage = readNumber(filters, "page", 1);
  // The neighbours of one ticket, in place of a numbered page.
  const [next, previous] = [filters.get("next.ID")?.[0], filters.get("prev.ID")?.[0]];
  const at = found.findIndex(({ ID }) => ID === (next ?? previous));
  // With a pageSize of 25, page 3 covers 50 up to but not including 75. After the ticket at index
  // 4 come 5 to 29; before the one at index 30 also 5 to 29, and before the one at index 10 only 0
  // to 9. An ID that isn't found makes at -1: next then starts at the top, and previous gives an
  // empty page.
  const start = next ? at + 1 : previous ? Math.max(0, at - pageSize) : (currentPage - 1) * pageSize;
  const end = previous ? Math.max(0, at) : start + pageSize;
  return {
    tickets: found.slice(start, end).map(withoutEvents),
    currentPage,
    totalPages: Math.max(1, Math.ceil(found.length / pageSize)),
    totalTickets: found.length,
    accurateResults: true,
  };
}

function readChoiceOf<Value extends string | number>(fields: Fields, name: string, values: Record<string, Value>) {
  // Only an absent field counts as not named. Anything else, null included, has to be identical to
  // a known value, so the text "1" doesn't match the number 1.
  if (fields[name] === undefined) return undefined;
  const value = Object.values(values).find((known) => known === fields[name]);
  if (value === undefined) throw invalidTicket(`\`${name}\` is unknown`);
  return value;
}

function readRecipient(value: unknown): Ticket["requester"] {
  if (!isFields(value)) throw invalidTicket("A recipient must be an object");
  const email = getText(value, "email").trim();
  if (!email.includes("@")) throw invalidTicket("`email` must be an e-mail address");
  return { email, name: getOptionalText(value, "name") };
}

/** The changeable fields of a ticket that a request names. */
function readChanges({ workspace }: Backend, body: Fields, ticket?: StoredTicket): Partial<Ticket> {
  const { agents, teams } = workspace.helpDesk.records;
  const changes: Partial<Ticket> = {};
  const assignment = getOptionalObject(body, "assignment");
  if (assignment) {
    // The team comes from the request, else from the ticket, else from the license, so an
    // assignment that names only an agent keeps its team.
    const teamId = getOptionalText(getOptionalObject(assignment, "team") ?? {}, "ID") ?? ticket?.assignment.team.ID;
    const team = teams.find(({ ID }) => ID === (teamId ?? workspace.helpDesk.license.defaultTeamID));
    if (!team) throw invalidTicket("The team is unknown");
    const agentId = getOptionalText(getOptionalObject(assignment, "agent") ?? {}, "ID");
    const agent = agents.find(({ ID }) => ID === agentId);
    if (agentId && !agent) throw invalidTicket("The agent is unknown");
    // The present agent stays only if the assignment has no agent field at all, as when { team: {
    // ID: "t2" } } moves a ticket to another team. A field that is there but names no agent clears
    // it.
    const kept = assignment.agent === undefined ? (ticket?.assignment.agent ?? null) : null;
    changes.assignment = { team: { ID: team.ID }, agent: agent ? toPerson(agent) : kept };
    // The set keeps the assigned team from standing in the list twice: ["t1", "t2"] with team "t2"
    // stays ["t1", "t2"].
    changes.teamIDs = [...new Set([...(getOptionalTexts(body, "teamIDs") ?? []), team.ID])];
  }
  const customFields = getOptionalObject(body, "customFields");
  if (customFields) {
    // Null removes a field, and other values are stored as text: { a: "1", b: "2" } changed by {
    // b: null, c: 3 } becomes { a: "1", c: "3" }.
    const merged = Object.entries({ ...ticket?.customFields, ...customFields });
    changes.customFields = Object.fromEntries(
      merged.flatMap(([name, value]) => (value === null ? [] : [[name, String(value)]])),
    );
  }
  const cc = body.cc;
  // The list replaces the old one as a whole, and a single bad recipient refuses the request.
  if (Array.isArray(cc)) changes.cc = cc.map(readRecipient);
  if (body.requester !== undefined) changes.requester = readRecipient(body.requester);
  changes.subject = getOptionalText(body, "subject");
  changes.tagIDs = getOptionalTexts(body, "tagIDs");
  changes.status = readChoiceOf(body, "status", TicketStatus);
  changes.priority = readChoiceOf(body, "priority", TicketPriority);
  // Undefined entries have to go, because the result is spread over defaults when a ticket is
  // created: a subject of undefined would otherwise wipe out the empty one set there.
  return Object.fromEntries(Object.entries(changes).filter(([, value]) => value !== undefined));
}

function readMessage(body: Fields, name = "message"): MessageDraft | undefined {
  const message = getOptionalObject(body, name);
  // Undefined tells the callers that there is no message: creating a ticket is refused then, while
  // a patch goes on with the fields alone.
  if (!message) return undefined;
  const { richTextObj } = message;
  return {
    text: getOptionalText(message, "text"),
    richTextHtml: getOptionalText(message, "richTextHtml"),
    richTextObj: Array.isArray(richTextObj) ? richTextObj : undefined,
  };
}

export function defineTickets(service: Service, backend: Backend): void {
  const { connections } = backend;
  const find = (c: SandboxContext) => findTicket(backend, c.req.param("id") ?? "");

  /** Changes a ticket for whoever asks, and answers with what has become of it. */
  const change = (
    method: "post" | "put" | "patch" | "delete",
    path: string,
    getChanges: (ticket: StoredTicket, body: Fields, c: SandboxContext, agent: FernholtAgent) => Partial<Ticket>,
  ) =>
    service[method](`/v1/tickets/:id${path}`, async (c: SandboxContext) => {
      const agent = requireEditor(backend, c);
      const ticket = find(c);
      const changes = getChanges(ticket, await readJson(c), c, agent);
      return answer(c, updateTicket(backend, ticket, { changes, author: toAuthor(agent) }));
    });

  service.get("/v1/tickets", (c) => {
    const agent = requireAgent(backend, c);
    const filters = parseQuery(new URL(c.req.url).searchParams);
    // Runs before followList, so filters that are refused here never reach the connection.
    const page = listTickets(backend, filters, agent);
    // Without the header, or with an ID that no connection has, the page is the same and only the
    // request id is missing.
    const requestId = connections.get(c.req.header(CONNECTION_HEADER) ?? "")?.followList(filters);
    if (requestId) c.header(REQUEST_HEADER, requestId);
    return answer(c, page);
  });

  service.get("/v1/tickets/:id", (c) => {
    requireAgent(backend, c);
    const ticket = find(c);
    const requestId = connections.get(c.req.header(CONNECTION_HEADER) ?? "")?.followTicket(ticket.ID);
    if (requestId) c.header(REQUEST_HEADER, requestId);
    return answer(c, ticket);
  });

  service.post("/v1/tickets", async (c) => {
    const agent = requireEditor(backend, c);
    const body = await readJson(c);
    const message = readMessage(body);
    if (!message) throw invalidTicket("`message` is required");
    const author = toAuthor(agent);
    // An optional second message, which is always stored as private, whatever isPrivate says about
    // the first.
    const second = readMessage(body, "secondMessage");
    const chatId = getOptionalText(body, "chatID");
    const threadId = getOptionalText(body, "threadID");
    // Follows the check for a message, since taking the files ends the transaction: a request
    // without a message leaves them waiting.
    const attachments = takeAttachments(backend, getOptionalText(body, "transactionID"));
    const event = createMessageEvent(author, {
      ...message,
      attachments,
      isPrivate: getOptionalFlag(body, "isPrivate"),
    });
    // The event points to its chat only when both IDs are given; the ticket's own source below
    // needs just the chat's.
    if (chatId && threadId) event.source = { sourceChat: { chatID: chatId, threadID: threadId } };
    // The defaults stand before the spread of readChanges, so a subject or assignment in the
    // request wins. What stands after it is decided here alone.
    const ticket = createTicket({
      subject: getOptionalText(body, "subject") ?? "",
      requester: readRecipient(body.requester),
      assignment: { team: { ID: backend.workspace.helpDesk.license.defaultTeamID }, agent: null },
      ...readChanges(backend, body),
      createdBy: toPerson(agent),
      source: {
        detailedSource: chatId ? "chat" : "createdManually",
        customerID: getOptionalText(body, "customerID"),
        ...(chatId && { referenceType: "qtro2", referenceID: chatId }),
      },
      events: [event, ...(second ? [createMessageEvent(author, { ...second, isPrivate: true })] : [])],
    });
    addTicket(backend, ticket);
    tellChatsOfTicket(backend, ticket);
    return answer(c, ticket, 201);
  });

  service.patch("/v1/tickets/:id", async (c) => {
    const agent = requireEditor(backend, c);
    const ticket = find(c);
    const body = await readJson(c);
    const draft = readMessage(body);
    // Files belong to a message, so a patch without one doesn't touch the transaction it may name.
    const attachments = draft ? takeAttachments(backend, getOptionalText(body, "transactionID")) : [];
    const author = toAuthor(agent);
    const message =
      draft && createMessageEvent(author, { ...draft, attachments, isPrivate: getOptionalFlag(body, "isPrivate") });
    // Changed fields and the new message go into one updateTicket call, which needs the stored
    // ticket so that readChanges can fill in team, agent and custom fields.
    return answer(c, updateTicket(backend, ticket, { changes: readChanges(backend, body, ticket), message, author }));
  });

  service.delete("/v1/tickets/:id", (c) => {
    requireEditor(backend, c);
    const ticket = find(c);
    // The ticket leaves the map first, so whoever hears of the deletion no longer finds it there.
    // The chats are told with the object still held here.
    backend.workspace.helpDesk.tickets.delete(ticket.ID);
    backend.helpDeskEvents.emit("ticketDeleted", { ticketId: ticket.ID });
    tellChatsOfDeletion(backend, ticket);
    return c.text("OK");
  });

  change("put", "/silo", (_, body) => ({ silo: getChoice(body, "silo", Object.values(TicketSilo)) }));
  // Adds to the tags without repeating any: ["a", "b"] and ["b", "c"] give ["a", "b", "c"].
  change("post", "/tags", ({ tagIDs }, body) => ({
    tagIDs: [...new Set([...tagIDs, ...(getOptionalTexts(body, "tagIDs") ?? [])])],
  }));
  change("delete", "/tags/:tagId", ({ tagIDs }, _, c) => ({
    tagIDs: tagIDs.filter((id) => id !== c.req.param("tagId")),
  }));
  change("patch", "/followers", ({ followers }, body) => {
    const added = getOptionalTexts(body, "addFollowers") ?? [];
    const removed = getOptionalTexts(body, "removeFollowers") ?? [];
    const { agents } = backend.workspace.helpDesk.records;
    // Followers about to be added are dropped here too, because they are appended again below;
    // that keeps them from appearing twice. An ID in both lists therefore ends up as a follower,
    // and an added ID without an agent is ignored.
    const kept = followers.filter(({ ID }) => !removed.includes(ID) && !added.includes(ID));
    return { followers: [...kept, ...agents.filter(({ ID }) => added.includes(ID)).map(toPerson)] };
  });
  change("post", "/childTickets", ({ ID, shortID, childTickets }, body, _, agent) => {
    const child = findTicket(backend, getText(body, "childTicketID"));
    // A ticket can't be its own child, and one that has a parent can't get another.
    if (child.ID === ID || child.parentTicket) throw invalidTicket("The ticket can't be merged");
    // The child gets its link here, the parent through the returned changes, so both sides know of
    // each other.
    updateTicket(backend, child, { changes: { parentTicket: { ID, shortID } }, author: toAuthor(agent) });
    return { childTickets: [...childTickets, { ID: child.ID, shortID: child.shortID }] };
  });

  service.put("/v1/tickets/:id/suggestTags", (c) => {
    // Nothing is stored, so viewers may ask as well.
    requireAgent(backend, c);
    const text = JSON.stringify(find(c).events).toLowerCase();
    const { tags } = backend.workspace.helpDesk.records;
    // Looks for the tag's name anywhere in the text, regardless of case and word limits: a tag
    // "Bill" is suggested for a message with "billing".
    return answer(c, { tagIDs: tags.flatMap(({ ID, name }) => (text.includes(name.toLowerCase()) ? ID : [])) });
  });
}
