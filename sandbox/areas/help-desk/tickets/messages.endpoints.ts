/*
 * Endpoints around a ticket's messages: they add a summary or a rating request, serve a message as
 * HTML, and remove an attachment. Those that write require an editor, take the ticket from
 * `findOwnTicket`, which refuses other teams' tickets to all but admins, and answer with what
 * `updateTicket` returns. The one for HTML only reads, so it uses `findTicket` and has no team
 * check.
 */
import type { FernholtAgent } from "@/services/fernholt/help-desk.types";
import type { Ticket, TicketEvent, TicketMessageEvent } from "@/services/fernholt/tickets/tickets.types";
import { wire } from "../../../core/endpoint";
import { newId } from "../../../core/ids";
import { invalid } from "../../../core/service-error";
import type { Workspace } from "../../../core/workspace";
import { fernholtApi, requireEditor } from "../../../services/fernholt";
import { sendEmail } from "../../emails/emails";
import { inSummaryLanguage } from "../../settings/summary-language";
import type { StoredTicket } from "../help-desk.types";
import { findOwnTicket } from "./rights";
import { findTicket, isMessage, toAuthor, updateTicket } from "./tickets";

/** Skips a salutation, which ends in a comma on a line of its own. */
const getFirstSentence = (text = ""): string =>
  text
    .replace(/^.*,\n+/, "")
    .match(/[^.!?\n]+[.!?]?/)?.[0]
    .trim() ?? text;

/** Lists the first sentence of each message with its author. */
export function summarize(workspace: Workspace, { events }: StoredTicket): string {
  // Other events and messages with blank text give no line. "Hi,\n\nMy order is late. Please
  // help." by Ann becomes "Ann: My order is late."
  const lines = events
    .filter(isMessage)
    .filter(({ message }) => message.text?.trim())
    .map(({ author, message }) => `${author.name ?? author.ID}: ${getFirstSentence(message.text)}`);
  return inSummaryLanguage(workspace, lines).join("\n");
}

/**
 * Throws for an unknown ID as well as for an event of another type, so callers can use `message`
 * without a check.
 */
function findMessage({ events }: StoredTicket, eventId: string): TicketMessageEvent {
  const event = events.find(({ ID }) => ID === eventId);
  if (!event || !isMessage(event)) throw invalid("The event is no message");
  return event;
}

/**
 * A function rather than a constant, because each event needs its own ID and time.
 */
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
      const ticket = findOwnTicket({ backend, agent }, params.id);
      // The text is drawn from the events as they are before this one is added.
      const event: TicketEvent = {
        ...createEventFields(agent),
        type: "summary",
        summary: { text: summarize(backend.workspace, ticket) },
      };
      return updateTicket(backend, ticket, { event, author: event.author });
    },
  }),

  fernholtApi.post("/v1/tickets/:id/ratingRequests", {
    authorize: requireEditor,
    response: wire<Ticket>(),
    handle({ backend, workspace, agent, params }) {
      const ticket = findOwnTicket({ backend, agent }, params.id);
      const subject = `How did we do? ${ticket.subject}`;
      // Sent before the event is recorded, so if sending throws, the ticket doesn't claim that a
      // request went out.
      sendEmail(workspace, { to: ticket.requester.email, subject, text: "Please rate us." });
      const event: TicketEvent = { ...createEventFields(agent), type: "ratingRequestSent" };
      return updateTicket(backend, ticket, { event, author: event.author });
    },
  }),

  fernholtApi.get("/v1/tickets/:id/events/:eventId/originalContent", {
    response: wire<{ html: string }>(),
    handle({ backend, params }) {
      const { message } = findMessage(findTicket(backend, params.id), params.eventId);
      const findUrl = (contentId: string) => message.attachments?.find(({ cid }) => cid === contentId)?.url ?? "";
      // The ampersand must be replaced first. In the other order, "a<b" would become "a&lt;b" and
      // then "a&amp;lt;b", which shows the entity instead of the character.
      const plainText = (message.text ?? "").replaceAll("&", "&amp;").replaceAll("<", "&lt;");
      const html = message.richTextHtml ?? `<pre style="margin:0;white-space:pre-wrap">${plainText}</pre>`;
      // Inline images are named by content id in the stored HTML, so each quoted "cid:…" is
      // swapped for the URL of the attachment with that id. The quotes are part of the match and
      // are put back.
      return { html: html.replace(/"cid:([^"]+)"/g, (_, cid) => `"${findUrl(cid)}"`) };
    },
  }),

  // A removed attachment stays in the list, so that the others keep their index.
  fernholtApi.delete("/v1/tickets/:id/events/:eventId/attachments/:index", {
    authorize: requireEditor,
    response: wire<Ticket>(),
    handle({ backend, agent, params }) {
      const ticket = findOwnTicket({ backend, agent }, params.id);
      // An index that is no number becomes NaN and finds nothing, just like one out of range, so
      // both end in the error below.
      const attachment = findMessage(ticket, params.eventId).message.attachments?.[Number(params.index)];
      if (!attachment) throw invalid("There is no such attachment");
      if (attachment.external) throw invalid("The attachment belongs to a signature or a canned response");
      // Changes the attachment in place, which is why `updateTicket` gets neither changes nor an
      // event, only the author.
      Object.assign(attachment, { url: "", removed: true });
      return updateTicket(backend, ticket, { author: toAuthor(agent) });
    },
  }),
];
