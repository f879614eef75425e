/*
 * Serves the ticket routes of the help desk: creating, changing, deleting, tagging, following and
 * merging tickets. A route that edits a ticket looks it up, works out a partial set of changes and
 * hands it to `updateTicket`, which alters the stored object in place, logs the history and emits
 * the event. Small edits share `changeTicket`, which wraps these steps around a callback. Creation
 * instead builds a whole ticket and passes it to `addTicket`. Linked chats are told of a creation
 * or deletion only after the store has changed.
 */
import { z } from "zod";
import { TicketSilo, TicketStatus } from "@/services/fernholt/fernholt-api.types";
import type { Ticket, TicketEvent } from "@/services/fernholt/tickets/tickets.types";
import type { Backend } from "../../../core/backend";
import { type HandlerContext, wire } from "../../../core/endpoint";
import { strings } from "../../../core/schemas";
import { invalid } from "../../../core/service-error";
import { fernholtApi, type HelpDeskCaller, requireEditor, requireHelpDeskAdmin } from "../../../services/fernholt";
import { takeAttachments } from "../attachments/transactions";
import { unblockSender } from "../email/screen-email";
import type { StoredTicket } from "../help-desk.types";
import { findOwnTicket, isNoteOnly, requireOpenForMessages, requireWritableFields } from "./rights";
import { messageDraft, ticketFields, toTicketChanges } from "./ticket-changes";
import { containsWords } from "./ticket-filters";
import {
  addTicket,
  createMessageEvent,
  createTicket,
  findTicket,
  reopen,
  toAuthor,
  toPerson,
  updateTicket,
  withSignature,
} from "./tickets";
import {
  ensureCustomerId,
  getChatTranscript,
  notifyChatsOfDeletion,
  notifyChatsOfTicket,
} from "./tickets-of-customers";

/**
 * Creation insists on a requester and a first message, which the PATCH route leaves optional by
 * using `ticketFields` as it is. A second message is a private note unless the request says
 * otherwise.
 */
const newTicket = ticketFields.required({ requester: true, message: true }).extend({
  secondMessage: messageDraft.optional(),
  secondMessageIsPrivate: z.boolean().default(true),
  integration: z.object({ referenceID: z.string(), referenceType: z.string() }).optional(),
  chatID: z.string().optional(),
  threadID: z.string().optional(),
  customerID: z.string().optional(),
});

/** Applies the changes in the caller's name to the ticket that the path names. */
function changeTicket(
  { backend, agent, params }: HandlerContext & HelpDeskCaller & { params: { id: string } },
  getChanges: (ticket: StoredTicket) => Partial<Ticket>,
): Ticket {
  const ticket = findOwnTicket({ backend, agent }, params.id);
  // The callback runs after the lookup with the caller's rights and before anything is written, so
  // it sees the old values. It may have effects of its own: one unblocks a sender, another closes
  // the child ticket.
  return updateTicket(backend, ticket, { changes: getChanges(ticket), author: toAuthor(agent) });
}

/** No ticket may point to a deleted one. */
function unlinkMergedTickets(
  backend: Backend,
  { ID, parentTicket, childTickets }: StoredTicket,
  author: TicketEvent["author"],
): void {
  // The explicit `undefined` matters: `Object.assign` copies it over the old link, whereas a
  // missing key would leave the link in place.
  for (const child of childTickets) {
    updateTicket(backend, findTicket(backend, child.ID), { changes: { parentTicket: undefined }, author });
  }
  if (!parentTicket) return;
  const parent = findTicket(backend, parentTicket.ID);
  // Filters into a new array instead of splicing, because the history compares the old list with
  // the new one. The removal is thus logged in the parent as a change of `childTickets`.
  updateTicket(backend, parent, {
    changes: { childTickets: parent.childTickets.filter((child) => child.ID !== ID) },
    author,
  });
}

export const endpoints = [
  fernholtApi.post("/v1/tickets", {
    authorize: requireEditor,
    body: newTicket,
    response: wire<Ticket>(),
    status: 201,
    handle({ backend, workspace, agent, body }) {
      const { chatID, threadID, secondMessage, secondMessageIsPrivate, isPrivate } = body;
      // The field check and the conversion come before `takeAttachments`, so a request that fails
      // in them hasn't touched its uploads yet.
      requireWritableFields(workspace.helpDesk, agent, body.customFields);
      const changes = toTicketChanges(workspace, body);
      const author = toAuthor(agent);
      const attachments = takeAttachments(backend, body.transactionID);
      const wantsTranscript = body.message.richTextObj?.some(
        (node) => "type" in node && node.type === "chatTranscript",
      );
      // A transcript node anywhere at the top level of the rich text replaces the whole message
      // with plain text. As no `richTextObj` is left then, `withSignature` returns the draft
      // unsigned, and the HTML is made from the text.
      const message = wantsTranscript ? { text: getChatTranscript(workspace, chatID, threadID) } : body.message;
      const event = createMessageEvent(
        author,
        withSignature(workspace.helpDesk, agent, { ...message, attachments, isPrivate }),
      );
      if (chatID && threadID) event.source = { sourceChat: { chatID, threadID } };
      // The order of the spreads decides. An empty subject and the license's default team without
      // an agent are only fallbacks, which `changes` may override, while creator, source and
      // events come later and can't be replaced by it. Within the source, an `integration` from
      // the request wins over the chat's reference.
      const ticket = createTicket({
        subject: "",
        requester: body.requester,
        assignment: { team: { ID: workspace.helpDesk.license.defaultTeamID }, agent: null },
        ...changes,
        createdBy: toPerson(agent),
        source: {
          detailedSource: chatID ? "chat" : "createdManually",
          customerID: body.customerID ?? ensureCustomerId(backend, body.requester),
          ...(chatID && { referenceType: "qtro2", referenceID: threadID }),
          ...body.integration,
        },
        events: [
          event,
          ...(secondMessage
            ? [createMessageEvent(author, { ...secondMessage, isPrivate: secondMessageIsPrivate })]
            : []),
        ],
      });
      addTicket(backend, ticket);
      // Comes after `addTicket`, which may still have taken an agent off the assignment, so the
      // chats hear of the ticket as stored.
      notifyChatsOfTicket(backend, ticket);
      return ticket;
    },
  }),

  fernholtApi.patch("/v1/tickets/:id", {
    body: ticketFields,
    response: wire<Ticket>(),
    handle({ backend, workspace, agent, params, body }) {
      const isNote = isNoteOnly(body);
      // A pure note is open to a viewer with the setting; all else takes an editor. The same
      // distinction picks the lookup below: notes use the plain `findTicket`, other changes go
      // through `findOwnTicket`.
      if (!(isNote && agent.settings?.canSendPrivateMsgAsViewer)) requireEditor({ agent });
      const ticket = isNote ? findTicket(backend, params.id) : findOwnTicket({ backend, agent }, params.id);
      if (body.message) requireOpenForMessages(ticket);
      requireWritableFields(workspace.helpDesk, agent, body.customFields);
      const changes = toTicketChanges(workspace, body, ticket);
      const author = toAuthor(agent);
      // Without a message there is no event to hold the attachments, so the transaction is left
      // alone.
      const attachments = body.message ? takeAttachments(backend, body.transactionID) : [];
      const message =
        body.message &&
        createMessageEvent(
          author,
          withSignature(workspace.helpDesk, agent, { ...body.message, attachments, isPrivate: body.isPrivate }),
        );
      return updateTicket(backend, ticket, { changes, message, author });
    },
  }),

  fernholtApi.delete("/v1/tickets/:id", {
    authorize: requireHelpDeskAdmin,
    handle({ backend, workspace, agent, params, c }) {
      const ticket = findTicket(backend, params.id);
      // The local reference outlives the map entry, so the steps below can still read the ticket's
      // links. They update only the parent and the children, never the deleted ticket itself.
      workspace.helpDesk.tickets.delete(ticket.ID);
      backend.helpDeskEvents.emit("ticketDeleted", { ticketId: ticket.ID });
      unlinkMergedTickets(backend, ticket, toAuthor(agent));
      notifyChatsOfDeletion(backend, ticket);
      return c.text("OK");
    },
  }),

  fernholtApi.put("/v1/tickets/:id/silo", {
    authorize: requireEditor,
    body: z.object({ silo: z.enum(TicketSilo) }),
    response: wire<Ticket>(),
    handle: (request) =>
      changeTicket(request, ({ silo, requester }) => {
        // `silo` is still the stored value here, as the change is applied after this callback.
        // Only the move from Spam to Tickets unblocks the sender; from Spam to another silo, the
        // block stays.
        const isNotSpam = silo === TicketSilo.Spam && request.body.silo === TicketSilo.Tickets;
        if (isNotSpam) unblockSender(request.backend, requester.email);
        return request.body;
      }),
  }),

  fernholtApi.post("/v1/tickets/:id/tags", {
    authorize: requireEditor,
    body: z.object({ tagIDs: strings }),
    response: wire<Ticket>(),
    // The set drops tags that the ticket already has and keeps the order: a and b plus b and c
    // give a, b, c.
    handle: (request) =>
      changeTicket(request, (ticket) =>
        toTicketChanges(
          request.workspace,
          { tagIDs: [...new Set([...ticket.tagIDs, ...request.body.tagIDs])] },
          ticket,
        ),
      ),
  }),

  fernholtApi.delete("/v1/tickets/:id/tags/:tagId", {
    authorize: requireEditor,
    response: wire<Ticket>(),
    // Removing a tag that the ticket doesn't have gives an equal list, so no history entry is
    // made, though the ticket still gets a new `updatedAt` and the change is emitted.
    handle: (request) =>
      changeTicket(request, ({ tagIDs }) => ({ tagIDs: tagIDs.filter((id) => id !== request.params.tagId) })),
  }),

  fernholtApi.put("/v1/tickets/:id/suggestTags", {
    response: wire<string[]>(),
    // The tags that the ticket could have, and whose names come up in it.
    handle({ backend, workspace, params }) {
      const ticket = findTicket(backend, params.id);
      // A tag without a team suits tickets of every team; otherwise its team must be the assigned
      // one. Nothing is stored, despite the PUT.
      return workspace.helpDesk.records.tags
        .filter(({ ID, teamID }) => !ticket.tagIDs.includes(ID) && (!teamID || teamID === ticket.assignment.team.ID))
        .flatMap(({ ID, name }) => (containsWords(ticket, name) ? ID : []));
    },
  }),

  fernholtApi.patch("/v1/tickets/:id/followers", {
    body: z.object({ addFollowers: strings.default([]), removeFollowers: strings.default([]) }),
    response: wire<Ticket>(),
    handle({ backend, workspace, agent, params, body: { addFollowers, removeFollowers } }) {
      const changedIds = [...addFollowers, ...removeFollowers];
      // Whoever can read a ticket may follow it. Only its team chooses others.
      const isOwnChoice = changedIds.every((id) => id === agent.ID);
      if (!isOwnChoice) requireEditor({ agent });
      const ticket = isOwnChoice ? findTicket(backend, params.id) : findOwnTicket({ backend, agent }, params.id);
      // Everyone named in either list is taken out first and then added back from `addFollowers`.
      // So nobody follows twice, and an ID in both lists ends up following. IDs that match no
      // agent are ignored.
      const kept = ticket.followers.filter(({ ID }) => !changedIds.includes(ID));
      const added = workspace.helpDesk.records.agents.filter(({ ID }) => addFollowers.includes(ID));
      return updateTicket(backend, ticket, {
        changes: { followers: [...kept, ...added.map(toPerson)] },
        author: toAuthor(agent),
      });
    },
  }),

  fernholtApi.post("/v1/tickets/:id/childTickets", {
    authorize: requireEditor,
    body: z.object({ childTicketID: z.string() }),
    response: wire<Ticket>(),
    handle: (request) =>
      changeTicket(request, (ticket) => {
        const { ID, shortID, childTickets, parentTicket } = ticket;
        const { backend, agent, body } = request;
        const child = findOwnTicket(request, body.childTicketID);
        // Merging stays one level deep upwards: a ticket can't join itself, a child can't get a
        // second parent, and a ticket that is already merged can't take in others.
        if (child.ID === ID || child.parentTicket || parentTicket) throw invalid("The ticket can't be merged");
        // Has to be read before the update below, which closes this very object in place. Read
        // later, it would be false each time and the parent would never reopen.
        const isOpen = child.status === TicketStatus.Open;
        updateTicket(backend, child, {
          changes: { parentTicket: { ID, shortID }, status: TicketStatus.Closed },
          author: toAuthor(agent),
        });
        // An open child passes its open state on: merged into a solved ticket, it reopens that
        // one. A solved or closed child leaves the parent's status as it is.
        return {
          ...(isOpen && reopen(ticket)),
          childTickets: [...childTickets, { ID: child.ID, shortID: child.shortID }],
        };
      }),
  }),
];
