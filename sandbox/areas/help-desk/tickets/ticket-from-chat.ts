/*
 * Makes a ticket from a chat thread by handing its transcript to `receiveEmail` as if the customer
 * had sent it by e-mail. The ticket's first event is then linked to the thread, and the chats are
 * told.
 */
import type { Ticket } from "@/services/fernholt/tickets/tickets.types";
import type { Backend } from "../../../core/backend";
import type { StoredChat } from "../../chats/stored-chat";
import { receiveEmail } from "../email/incoming-emails";
import { getChatTranscript, notifyChatsOfTicket } from "./tickets-of-customers";

interface ChatTicket {
  email: string;
  name?: string;
  subjectPrefix?: unknown;
  /** What has made the ticket. */
  detailedSource: Ticket["source"]["detailedSource"];
}

/** Makes a ticket of what has been said in a chat, which then shows it. */
export function createTicketFromChat(
  backend: Backend,
  { id: chatID, thread }: StoredChat,
  { email, name, subjectPrefix, detailedSource }: ChatTicket,
): void {
  // The transcript is built before the call, so an unknown thread throws before a ticket is made.
  const ticket = receiveEmail(backend, {
    from: email,
    name,
    subject: [subjectPrefix, `Chat with ${name ?? email}`].filter(Boolean).join(" "),
    text: getChatTranscript(backend.workspace, chatID, thread.id),
    source: { detailedSource, referenceID: thread.id },
  });
  // Must precede `notifyChatsOfTicket`, which reads `sourceChat` from the first event to find the
  // thread that shows the ticket.
  const [message] = ticket.events;
  if (message) message.source = { sourceChat: { chatID, threadID: thread.id } };
  notifyChatsOfTicket(backend, ticket);
}
