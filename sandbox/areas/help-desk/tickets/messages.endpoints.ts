import type { FernholtAgent } from "@/services/fernholt/help-desk.types";
import type { Ticket, TicketEvent, TicketMessageEvent } from "@/services/fernholt/tickets/tickets.types";
import { wire } from "../../../core/endpoint";
import { newId } from "../../../core/ids";
import { invalid } from "../../../core/service-error";
import { fernholtApi, requireEditor } from "../../../services/fernholt";
import { sendEmail } from "../../emails/emails";
import type { StoredTicket } from "../help-desk.types";
import { findTicket, toAuthor, updateTicket } from "./tickets";

const isMessage = (event: TicketEvent): event is TicketMessageEvent => event.type === "message";

/** Lists the first sentence of each message with its author. */
const summarize = ({ events }: StoredTicket): string =>
  events
    .filter(isMessage)
    .map(({ author, message }) => `${author.name ?? author.ID}: ${message.text?.match(/[^.!?\n]+[.!?]?/)?.[0].trim()}`)
    .join("\n");

function findMessage({ events }: StoredTicket, eventId: string): TicketMessageEvent {
  const event = events.find(({ ID }) => ID === eventId);
  if (!event || !isMessage(event)) throw invalid("The event is no message");
  return event;
}

const createEventFields = (agent: FernholtAgent) => ({
  ID: newId(),
  date: new Date().toISOString(),
  author: toAuthor(agent),
});

export const endpoints = [
  fernholtApi.post("/v1/tickets/:id/summary", {
    authorize: requireEditor,
    response: wire<Ticket>(),
    handle({ backend, agent, params }) {
      const ticket = findTicket(backend, params.id);
      const event: TicketEvent = { ...createEventFields(agent), type: "summary", summary: { text: summarize(ticket) } };
      return updateTicket(backend, ticket, { event, author: event.author });
    },
  }),

  fernholtApi.post("/v1/tickets/:id/ratingRequests", {
    authorize: requireEditor,
    response: wire<Ticket>(),
    handle({ backend, workspace, agent, params }) {
      const ticket = findTicket(backend, params.id);
      const subject = `How did we do? ${ticket.subject}`;
      sendEmail(workspace, { to: ticket.requester.email, subject, text: "Please rate us." });
      const event: TicketEvent = { ...createEventFields(agent), type: "ratingRequestSent" };
      return updateTicket(backend, ticket, { event, author: event.author });
    },
  }),

  fernholtApi.get("/v1/tickets/:id/events/:eventId/originalContent", {
    response: wire<Pick<TicketMessageEvent["message"], "richTextHtml" | "text">>(),
    handle({ backend, params }) {
      const { richTextHtml, text } = findMessage(findTicket(backend, params.id), params.eventId).message;
      return { richTextHtml, text };
    },
  }),

  // A removed attachment stays in the list, so that the others keep their index.
  fernholtApi.delete("/v1/tickets/:id/events/:eventId/attachments/:index", {
    authorize: requireEditor,
    response: wire<Ticket>(),
    handle({ backend, agent, params }) {
      const ticket = findTicket(backend, params.id);
      const attachment = findMessage(ticket, params.eventId).attachments?.[Number(params.index)];
      if (!attachment) throw invalid("There is no such attachment");
      if (attachment.external) throw invalid("The attachment belongs to a signature or a canned response");
      Object.assign(attachment, { url: "", removed: true });
      return updateTicket(backend, ticket, { author: toAuthor(agent) });
    },
  }),
];
