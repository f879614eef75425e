import { z } from "zod";
import { TicketSilo } from "@/services/fernholt/fernholt-api.types";
import type { Ticket } from "@/services/fernholt/tickets/tickets.types";
import { type HandlerContext, wire } from "../../../core/endpoint";
import { strings } from "../../../core/schemas";
import { invalid } from "../../../core/service-error";
import { fernholtApi, type HelpDeskCaller, requireEditor } from "../../../services/fernholt";
import { takeAttachments } from "../attachments/transactions";
import type { StoredTicket } from "../help-desk.types";
import { messageDraft, ticketFields, toTicketChanges } from "./ticket-changes";
import { addTicket, createMessageEvent, createTicket, findTicket, toAuthor, toPerson, updateTicket } from "./tickets";
import { notifyChatsOfDeletion, notifyChatsOfTicket } from "./tickets-of-customers";

const newTicket = ticketFields.required({ requester: true, message: true }).extend({
  secondMessage: messageDraft.optional(),
  chatID: z.string().optional(),
  threadID: z.string().optional(),
  customerID: z.string().optional(),
});

/** Applies the changes in the caller's name to the ticket that the path names. */
function changeTicket(
  { backend, agent, params }: HandlerContext & HelpDeskCaller & { params: { id: string } },
  getChanges: (ticket: StoredTicket) => Partial<Ticket>,
): Ticket {
  const ticket = findTicket(backend, params.id);
  return updateTicket(backend, ticket, { changes: getChanges(ticket), author: toAuthor(agent) });
}

export const endpoints = [
  fernholtApi.post("/v1/tickets", {
    authorize: requireEditor,
    body: newTicket,
    response: wire<Ticket>(),
    status: 201,
    handle({ backend, workspace, agent, body }) {
      const { chatID, threadID, customerID, secondMessage, isPrivate } = body;
      const changes = toTicketChanges(workspace, body);
      const author = toAuthor(agent);
      const attachments = takeAttachments(backend, body.transactionID);
      const event = createMessageEvent(author, { ...body.message, attachments, isPrivate });
      if (chatID && threadID) event.source = { sourceChat: { chatID, threadID } };
      const ticket = createTicket({
        subject: "",
        requester: body.requester,
        assignment: { team: { ID: workspace.helpDesk.license.defaultTeamID }, agent: null },
        ...changes,
        createdBy: toPerson(agent),
        source: {
          detailedSource: chatID ? "chat" : "createdManually",
          customerID,
          ...(chatID && { referenceType: "qtro2", referenceID: chatID }),
        },
        events: [event, ...(secondMessage ? [createMessageEvent(author, { ...secondMessage, isPrivate: true })] : [])],
      });
      addTicket(backend, ticket);
      notifyChatsOfTicket(backend, ticket);
      return ticket;
    },
  }),

  fernholtApi.patch("/v1/tickets/:id", {
    authorize: requireEditor,
    body: ticketFields,
    response: wire<Ticket>(),
    handle({ backend, workspace, agent, params, body }) {
      const ticket = findTicket(backend, params.id);
      const changes = toTicketChanges(workspace, body, ticket);
      const author = toAuthor(agent);
      const attachments = body.message ? takeAttachments(backend, body.transactionID) : [];
      const message =
        body.message && createMessageEvent(author, { ...body.message, attachments, isPrivate: body.isPrivate });
      return updateTicket(backend, ticket, { changes, message, author });
    },
  }),

  fernholtApi.delete("/v1/tickets/:id", {
    authorize: requireEditor,
    handle({ backend, workspace, params, c }) {
      const ticket = findTicket(backend, params.id);
      workspace.helpDesk.tickets.delete(ticket.ID);
      backend.helpDeskEvents.emit("ticketDeleted", { ticketId: ticket.ID });
      notifyChatsOfDeletion(backend, ticket);
      return c.text("OK");
    },
  }),

  fernholtApi.put("/v1/tickets/:id/silo", {
    authorize: requireEditor,
    body: z.object({ silo: z.enum(TicketSilo) }),
    response: wire<Ticket>(),
    handle: (request) => changeTicket(request, () => request.body),
  }),

  fernholtApi.post("/v1/tickets/:id/tags", {
    authorize: requireEditor,
    body: z.object({ tagIDs: strings }),
    response: wire<Ticket>(),
    handle: (request) =>
      changeTicket(request, ({ tagIDs }) => ({ tagIDs: [...new Set([...tagIDs, ...request.body.tagIDs])] })),
  }),

  fernholtApi.delete("/v1/tickets/:id/tags/:tagId", {
    authorize: requireEditor,
    response: wire<Ticket>(),
    handle: (request) =>
      changeTicket(request, ({ tagIDs }) => ({ tagIDs: tagIDs.filter((id) => id !== request.params.tagId) })),
  }),

  fernholtApi.put("/v1/tickets/:id/suggestTags", {
    response: wire<{ tagIDs: string[] }>(),
    handle({ backend, workspace, params }) {
      const text = JSON.stringify(findTicket(backend, params.id).events).toLowerCase();
      const { tags } = workspace.helpDesk.records;
      return { tagIDs: tags.flatMap(({ ID, name }) => (text.includes(name.toLowerCase()) ? ID : [])) };
    },
  }),

  fernholtApi.patch("/v1/tickets/:id/followers", {
    authorize: requireEditor,
    body: z.object({ addFollowers: strings.default([]), removeFollowers: strings.default([]) }),
    response: wire<Ticket>(),
    handle: ({ body: { addFollowers, removeFollowers }, ...request }) =>
      changeTicket(request, ({ followers }) => {
        const kept = followers.filter(({ ID }) => !removeFollowers.includes(ID) && !addFollowers.includes(ID));
        const added = request.workspace.helpDesk.records.agents.filter(({ ID }) => addFollowers.includes(ID));
        return { followers: [...kept, ...added.map(toPerson)] };
      }),
  }),

  fernholtApi.post("/v1/tickets/:id/childTickets", {
    authorize: requireEditor,
    body: z.object({ childTicketID: z.string() }),
    response: wire<Ticket>(),
    handle: (request) =>
      changeTicket(request, ({ ID, shortID, childTickets }) => {
        const { backend, agent, body } = request;
        const child = findTicket(backend, body.childTicketID);
        if (child.ID === ID || child.parentTicket) throw invalid("The ticket can't be merged");
        updateTicket(backend, child, { changes: { parentTicket: { ID, shortID } }, author: toAuthor(agent) });
        return { childTickets: [...childTickets, { ID: child.ID, shortID: child.shortID }] };
      }),
  }),
];
