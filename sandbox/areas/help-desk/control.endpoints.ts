/*
 * Plays the customer's side of the help desk over the control API, so that a conversation can be
 * driven and then checked from outside. Incoming text and files become tickets or client messages
 * through the same ticket functions that the e-mail code uses. Reading a ticket back gives two
 * views of it: the plain conversation, and the agents' replies as e-mails with the recipients that
 * each one had.
 */
import { z } from "zod";
import type { TicketAttachment } from "@/services/fernholt/tickets/tickets.types";
import { wire } from "../../core/endpoint";
import { newId } from "../../core/ids";
import type { Workspace } from "../../core/workspace";
import { controlApi } from "../../services/control";
import { storeFile } from "../files/files";
import { receiveEmail, requestForwarding } from "./email/incoming-emails";
import { listReceivedEmails } from "./email/received-emails";
import type { RequestersView } from "./email/requesters-view.types";
import { createMessageEvent, findTicket, reopen, updateTicket } from "./tickets/tickets";
import { notifyChatsOfTicket } from "./tickets/tickets-of-customers";

const file = z.object({ name: z.string(), type: z.string(), base64: z.base64(), cid: z.string().optional() });
const content = z.object({
  text: z.string().optional(),
  html: z.string().optional(),
  files: z.array(file).default([]),
});

/**
 * Decodes each file and stores it in the workspace, so that the ticket keeps only a URL. The size
 * is that of the decoded bytes, not of the base64 text: "aGk=" has four characters but gives a
 * size of 2.
 */
const storeFiles = (workspace: Workspace, files: z.output<typeof file>[]): TicketAttachment[] =>
  files.map(({ name, type, base64, cid }) => {
    const bytes = new Uint8Array(Buffer.from(base64, "base64"));
    return {
      ID: newId(),
      cid,
      name,
      type,
      size: bytes.length,
      url: storeFile(workspace, { name, type, content: bytes }),
    };
  });

export const endpoints = [
  controlApi.post("/tickets", {
    body: content.extend({
      from: z.string(),
      name: z.string().optional(),
      to: z.string().optional(),
      subject: z.string().optional(),
    }),
    response: wire<{ ticket_id: string; short_id: string }>(),
    handle({ backend, workspace, body }) {
      const ticket = receiveEmail(backend, { ...body, attachments: storeFiles(workspace, body.files) });
      notifyChatsOfTicket(backend, ticket);
      return { ticket_id: ticket.ID, short_id: ticket.shortID };
    },
  }),

  controlApi.post("/tickets/:id/messages", {
    body: content.refine(({ text, html }) => (text ?? html) !== undefined, "Give text or html"),
    response: wire<{ event_id: string }>(),
    // An empty text or html is accepted, because the body check only looks for undefined. Files
    // alone are refused.
    handle({ backend, workspace, params, body: { text, html, files } }) {
      // A reply to a merged ticket arrives in its primary ticket.
      const ticket = findTicket(backend, findTicket(backend, params.id).parentTicket?.ID ?? params.id);
      const { email, name } = ticket.requester;
      const author = { ID: email, name: name ?? email, type: "client" } as const;
      const message = createMessageEvent(author, {
        text,
        richTextHtml: html,
        attachments: storeFiles(workspace, files),
      });
      // Built from the primary ticket when there is one, so the requester, the author and the
      // update all belong to the same ticket.
      updateTicket(backend, ticket, { message, author, changes: reopen(ticket) });
      return { event_id: message.ID };
    },
  }),

  // The e-mails that the customer has sent and received.
  controlApi.get("/tickets/:id", {
    response: wire<RequestersView>(),
    handle({ backend, params }) {
      const ticket = findTicket(backend, params.id);
      const { status, subject, events } = ticket;
      // Private notes and events other than messages are dropped, since the customer doesn't see
      // them. A message that has only HTML still appears, with an empty text.
      const messages = events.flatMap((event): RequestersView["messages"] =>
        event.type === "message" && !event.message.isPrivate
          ? [{ from: event.author.type === "client" ? "customer" : "agent", text: event.message.text ?? "" }]
          : [],
      );
      return { status, subject, messages, received: listReceivedEmails(ticket) };
    },
  }),

  // Google asks to confirm that the shop's e-mails may be forwarded to the help desk.
  controlApi.post("/forwarding-request", {
    body: z.object({ link: z.string().optional() }),
    response: wire<{ ticket_id: string }>(),
    // Without a link, undefined is passed on and the default of requestForwarding applies.
    handle: ({ backend, body }) => ({ ticket_id: requestForwarding(backend, body.link).ID }),
  }),
];
