/*
 * Adds summaries and rating requests to existing tickets, shows the original content of a message
 * and removes attachments. Events of several types share one list in the ticket, so findMessage
 * checks the type after it has found the ID. Writing routes need an editor and end in
 * updateTicket, which receives the author and, for addEvent, the new event; reading the original
 * content is open to viewers too.
 */
import type { TicketEvent, TicketMessageEvent } from "@/services/fernholt/tickets/tickets.types";
import type { Backend } from "../../backend";
import { sendEmail } from "../../workspace/emails";
import type { StoredTicket } from "../../workspace/help-desk/help-desk.types";
import { findTicket, invalidTicket, toAuthor, updateTicket } from "../../workspace/help-desk/tickets";
import { newId } from "../../workspace/ids";
import { answer, type SandboxContext, type Service } from "../service";
import { requireAgent, requireEditor } from "./find-agent";

const isMessage = (event: TicketEvent): event is TicketMessageEvent => event.type === "message";

/** Who has said what: the first sentence of each message. */
const summarize = ({ events }: StoredTicket): string =>
  events
    .filter(isMessage)
    .map(({ author, message }) => `${author.name ?? author.ID}: ${message.text?.match(/[^.!?\n]+[.!?]?/)?.[0].trim()}`)
    .join("\n");

/** What can be done with the messages that a ticket has already. */
export function defineTicketMessages(service: Service, backend: Backend): void {
  const find = (c: SandboxContext) => findTicket(backend, c.req.param("id") ?? "");

  function findMessage(c: SandboxContext): TicketMessageEvent {
    const event = find(c).events.find(({ ID }) => ID === c.req.param("eventId"));
    if (!event || !isMessage(event)) throw invalidTicket("The event is no message");
    return event;
  }

  // Registers a route that appends one event. createEvent supplies the type and whatever belongs
  // to it, while ID, date and author are the same for all. It sees the ticket before the event is
  // added.
  const addEvent = (path: string, createEvent: (ticket: StoredTicket) => Pick<TicketEvent, "type">) =>
    service.post(`/v1/tickets/:id/${path}`, (c: SandboxContext) => {
      const author = toAuthor(requireEditor(backend, c));
      const ticket = find(c);
      const event = { ID: newId(), date: new Date().toISOString(), author, ...createEvent(ticket) } as TicketEvent;
      return answer(c, updateTicket(backend, ticket, { event, author }));
    });

  // Each message gives one line. If Ann wrote "Hello! My order is late.", hers is "Ann: Hello!";
  // an author without a name appears by ID.
  addEvent("summary", (ticket) => ({ type: "summary", summary: { text: summarize(ticket) } }));
  addEvent("ratingRequests", ({ requester, subject }) => {
    // The mail goes out while the event is being created, so before the ticket records that it was
    // sent.
    sendEmail(backend.workspace, {
      to: requester.email,
      subject: `How did we do? ${subject}`,
      text: "Please rate us.",
    });
    return { type: "ratingRequestSent" };
  });

  service.get("/v1/tickets/:id/events/:eventId/originalContent", (c) => {
    requireAgent(backend, c);
    const { richTextHtml, text } = findMessage(c).message;
    return answer(c, { richTextHtml, text });
  });

  /** The place in the message's list names the attachment; the others keep theirs. */
  service.delete("/v1/tickets/:id/events/:eventId/attachments/:index", (c) => {
    const author = toAuthor(requireEditor(backend, c));
    const event = findMessage(c);
    const attachment = event.attachments?.[Number(c.req.param("index"))];
    if (!attachment) throw invalidTicket("There is no such attachment");
    if (attachment.external) throw invalidTicket("The attachment belongs to a signature or a canned response");
    // The entry is marked and not cut out of the list, because the index is its address: after
    // index 0 is removed, the second attachment still answers to 1.
    Object.assign(attachment, { url: "", removed: true });
    // The attachment was changed in place, so only the author is passed on.
    return answer(c, updateTicket(backend, find(c), { author }));
  });
}
