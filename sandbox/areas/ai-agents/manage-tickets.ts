import type { Customer } from "@/services/agent-chat/customer.types";
import { type AiAgentRecord, AiAgentSkillSlug } from "@/services/ai-agents/ai-agents.types";
import { TicketSilo, TicketStatus } from "@/services/fernholt/fernholt-api.types";
import type { Backend } from "../../core/backend";
import { findCustomer, type StoredChat } from "../chats/stored-chat";
import { changeCustomer } from "../customers/change-customer";
import type { StoredTicket } from "../help-desk/help-desk.types";
import { createTicketFromChat } from "../help-desk/tickets/ticket-from-chat";
import { createMessageEvent, isMessage, updateTicket } from "../help-desk/tickets/tickets";
import { listTicketsOfCustomer } from "../help-desk/tickets/tickets-of-customers";
import { hasTopic } from "../knowledge/match-words";
import { AiQuestion } from "./ai-answers";
import { type AiReply, type Conversation, findEmail, getSkillSettings, hasAsked } from "./conversation";
import { isConsent } from "./read-consent";

const { TicketManagement } = AiAgentSkillSlug;

const NEW_TICKET = /\b(?:open|create) a (?:new )?ticket\b/i;
const STATUSES: Partial<Record<TicketStatus, string>> = {
  open: "open, and we'll get back to you",
  pending: "waiting for your reply",
  onhold: "on hold until we know more",
};
const END = /\b(?:close|solved)\b/i;

export const canCreateTickets = (agent: AiAgentRecord): boolean =>
  getSkillSettings(agent, TicketManagement)?.create_new_ticket === true;

/** Returns the customer's tickets that aren't done, newest first. */
const listOpenTickets = ({ workspace }: Backend, customer: Customer): StoredTicket[] =>
  listTicketsOfCustomer(workspace, customer)
    .filter(({ status, silo }) => silo === TicketSilo.Tickets && STATUSES[status])
    .toSorted((a, b) => b.createdAt.localeCompare(a.createdAt));

const toAuthor = ({ requester }: StoredTicket, customer?: Customer) =>
  ({ ID: requester.email, name: customer?.name ?? requester.email, type: "client" }) as const;

/** Returns what a customer has written since the ticket got something from them. A bare yes is only for the agent. */
function getNews({ events, createdAt }: StoredTicket, chat: StoredChat): string {
  const last = events.filter(isMessage).findLast(({ author }) => author.type === "client");
  const since = Date.parse(last?.date ?? createdAt);
  const customerId = findCustomer(chat)?.id;
  const texts = chat.thread.events.flatMap((event) => {
    const isNew = event.author_id === customerId && Date.parse(event.created_at) > since;
    return event.type === "message" && isNew ? event.text : [];
  });
  return texts.filter((text) => hasTopic(text) || !isConsent(text)).join("\n");
}

function planAddition(backend: Backend, { chat, customer }: Conversation, ticket: StoredTicket, reason = ""): AiReply {
  const author = toAuthor(ticket, customer);
  return {
    text: `${reason}I've added that to your ticket “${ticket.subject}”.`,
    run() {
      const text = chat && getNews(ticket, chat);
      if (text) updateTicket(backend, ticket, { message: createMessageEvent(author, { text }), author });
    },
  };
}

/** Plans to pass the question on as the chat's ticket, for which the agent needs to know where to answer. */
export function planTicket(backend: Backend, conversation: Conversation, reason: string): AiReply {
  const { agent, chat, message, customer } = conversation;
  if (!chat) return { text: `${reason} In a customer's chat, I would now open a ticket.` };
  const known =
    customer && listOpenTickets(backend, customer).find(({ source }) => source.referenceID === chat.thread.id);
  if (known) return planAddition(backend, conversation, known, `${reason} `);
  const email = findEmail(message) ?? customer?.email;
  if (!email) return { text: `${reason} ${AiQuestion.TicketEmail}` };
  return {
    text: `${reason} I've passed your question on, and we'll answer to ${email}.`,
    run() {
      if (customer && !customer.email) changeCustomer(backend, customer, { email });
      const subjectPrefix = getSkillSettings(agent, TicketManagement)?.subject_prefix;
      createTicketFromChat(backend, chat, { email, name: customer?.name, subjectPrefix, detailedSource: "aiAgent" });
    },
  };
}

/** Opens, closes or adds to a ticket for a customer who asks for that. */
export function planTicketRequest(backend: Backend, conversation: Conversation): AiReply | undefined {
  const { agent, message, customer } = conversation;
  const settings = getSkillSettings(agent, TicketManagement);
  const isAnswer = hasAsked(conversation, AiQuestion.TicketEmail) && findEmail(message) !== undefined;
  if (isAnswer) return planTicket(backend, conversation, "Thank you.");
  if (!settings || !/\bticket\b/i.test(message)) return undefined;
  if (NEW_TICKET.test(message) && settings.create_new_ticket) return planTicket(backend, conversation, "Gladly.");

  const [ticket] = customer ? listOpenTickets(backend, customer) : [];
  if (!ticket) return undefined;
  const name = `“${ticket.subject}”`;
  if (message.trim().endsWith("?")) return { text: `Your ticket ${name} is ${STATUSES[ticket.status]}.` };
  if (!settings.update_existing_ticket) return undefined;
  if (!END.test(message)) return planAddition(backend, conversation, ticket);
  const author = toAuthor(ticket, customer);
  return {
    text: `I've closed your ticket ${name}.`,
    run: () => updateTicket(backend, ticket, { changes: { status: TicketStatus.Solved }, author }),
  };
}
