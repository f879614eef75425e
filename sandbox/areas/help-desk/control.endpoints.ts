import { z } from "zod";
import type { Ticket } from "@/services/fernholt/tickets/tickets.types";
import { wire } from "../../core/endpoint";
import { controlApi } from "../../services/control";
import { receiveEmail, requestForwarding } from "./email/incoming-emails";
import { createMessageEvent, findTicket, updateTicket } from "./tickets/tickets";

export const endpoints = [
  controlApi.post("/tickets", {
    body: z
      .object({ to: z.string(), subject: z.string(), text: z.string(), html: z.string() })
      .partial()
      .extend({ from: z.string() }),
    response: wire<{ ticket_id: string; short_id: string }>(),
    handle({ backend, body }) {
      const { ID, shortID } = receiveEmail(backend, body);
      return { ticket_id: ID, short_id: shortID };
    },
  }),

  controlApi.post("/tickets/:id/messages", {
    body: z.object({ text: z.string() }),
    response: wire<{ event_id: string }>(),
    handle({ backend, params, body }) {
      const ticket = findTicket(backend, params.id);
      const { email, name } = ticket.requester;
      const author = { ID: email, name: name ?? email, type: "client" } as const;
      const message = createMessageEvent(author, body);
      updateTicket(backend, ticket, { message, author, changes: { status: "open" } });
      return { event_id: message.ID };
    },
  }),

  // The e-mails that the customer has sent and received.
  controlApi.get("/tickets/:id", {
    response: wire<Pick<Ticket, "status" | "subject"> & { messages: { from: string; text?: string }[] }>(),
    handle({ backend, params }) {
      const { status, subject, events } = findTicket(backend, params.id);
      const messages = events.flatMap((event) =>
        event.type === "message" && !event.message.isPrivate
          ? [{ from: event.author.type === "agent" ? "agent" : "customer", text: event.message.text }]
          : [],
      );
      return { status, subject, messages };
    },
  }),

  // Google asks to confirm that the shop's e-mails may be forwarded to the help desk.
  controlApi.post("/forwarding-request", {
    body: z.object({ link: z.string().optional() }),
    response: wire<{ ticket_id: string }>(),
    handle: ({ backend, body }) => ({ ticket_id: requestForwarding(backend, body.link).ID }),
  }),
];
