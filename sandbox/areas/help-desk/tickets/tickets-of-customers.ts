import { SystemEventSource, SystemEventSubtype } from "@/services/agent-chat/chat.types";
import type { Customer } from "@/services/agent-chat/customer.types";
import type { TicketRecipient } from "@/services/fernholt/tickets/tickets.types";
import type { Backend } from "../../../core/backend";
import { newId } from "../../../core/ids";
import { invalid } from "../../../core/service-error";
import type { Workspace } from "../../../core/workspace";
import { appendEvent } from "../../chats/events";
import { getThreads } from "../../chats/stored-chat";
import type { StoredTicket } from "../help-desk.types";

/** Adds a customer who is known from e-mails alone. */
export function addContact(
  { customers }: Workspace,
  contact: Pick<Customer, "id" | "name" | "email">,
  created_at = new Date().toISOString(),
): void {
  customers.set(contact.id, { ...contact, created_at, online: false });
}

/** Returns the id of the customer with this e-mail address. Whoever writes or is written to for the first time is added. */
export function ensureCustomerId({ workspace, pushes }: Backend, { email, name }: TicketRecipient): string {
  const { customers } = workspace;
  const known = [...customers.values()].find((customer) => customer.email?.toLowerCase() === email.toLowerCase());
  if (known) {
    if (!known.name && name) {
      known.name = name;
      pushes.send("customer_updated", { id: known.id, name });
    }
    return known.id;
  }
  const customer = { id: newId(), name, email };
  addContact(workspace, customer);
  pushes.send("customer_updated", customer);
  return customer.id;
}

/** A customer's tickets, also those from before the customer was known. */
export const listTicketsOfCustomer = ({ helpDesk }: Workspace, { id, email }: Customer): StoredTicket[] =>
  [...helpDesk.tickets.values()].filter(
    ({ source, requester }) => source.customerID === id || requester.email === email,
  );

/** The messages and files of a thread that its customer has seen, as text. */
export function getChatTranscript({ chats }: Workspace, chatId = "", threadId = ""): string {
  const chat = chats.get(chatId);
  const thread = chat && getThreads(chat).find(({ id }) => id === threadId);
  if (!thread) throw invalid("The chat is unknown");
  return thread.events
    .flatMap((event) => {
      if (event.visibility === "agents" || (event.type !== "message" && event.type !== "file")) return [];
      const author = chat.users.find(({ id }) => id === event.author_id)?.name ?? "Customer";
      return `${author}: ${event.type === "message" ? event.text : event.name}`;
    })
    .join("\n");
}

/** Chats know of their customers' tickets, and show those that came out of them. */
export function notifyChatsOfTicket(
  { workspace, pushes }: Backend,
  { ID, createdAt, source, events }: StoredTicket,
): void {
  const { customerID } = source;
  if (customerID) {
    pushes.send("ticket_created", { customer_id: customerID, ticket_id: ID, created_at: createdAt });
  }
  const origin = events[0]?.source?.sourceChat;
  const chat = workspace.chats.get(origin?.chatID ?? "");
  const thread = chat && getThreads(chat).find(({ id }) => id === origin?.threadID);
  if (!thread) return;
  const event = appendEvent(chat, thread, {
    type: "system",
    source: SystemEventSource.Ticketing,
    subtype: SystemEventSubtype.TicketCreated,
    details: JSON.stringify({ ticket_id: ID }),
    visibility: "agents",
  });
  pushes.send("incoming_event", { chat_id: chat.id, thread_id: thread.id, event }, { chatId: chat.id });
}

export function notifyChatsOfDeletion({ pushes }: Backend, { ID, source: { customerID } }: StoredTicket): void {
  if (customerID) pushes.send("ticket_deleted", { customer_id: customerID, ticket_id: ID });
}
