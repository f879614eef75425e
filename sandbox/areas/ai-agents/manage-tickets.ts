import type { Customer } from "@/services/agent-chat/customer.types";
import { type AiAgentRecord, AiAgentSkillSlug } from "@/services/ai-agents/ai-agents.types";
import { TicketSilo, TicketStatus } from "@/services/fernholt/fernholt-api.types";
import type { Backend } from "../../core/backend";
import type { StoredChat } from "../chats/stored-chat";
import { changeCustomer } from "../customers/change-customer";
import { receiveEmail } from "../help-desk/email/incoming-emails";
import type { StoredTicket } from "../help-desk/help-desk.types";
import { createMessageEvent, updateTicket } from "../help-desk/tickets/tickets";
import { getChatTranscript, notifyChatsOfTicket } from "../help-desk/tickets/tickets-of-customers";
import { AiQuestion } from "./ai-answers";
import { type AiReply, type Conversation, findEmail, getSkillSettings, hasAsked } from "./conversation";

const { TicketManagement } = AiAgentSkillSlug;

const NEW_TICKET = /\b(?:open|create|make|raise|file|start|write|leave)\b[^.?!]*\bticket\b/i;
const STATUSES: Partial<Record<TicketStatus, string>> = {
  open: "open, and we'll get back to you",
  pending: "waiting for your reply",
  onhold: "on hold until we know more",
};
const END = /\b(?:close|solved?|resolved?|done|cancel|no longer|not needed|forget)\b/i;

export const canCreateTickets = (agent: AiAgentRecord): boolean =>
  getSkillSettings(agent, TicketManagement)?.create_new_ticket === true;

function createTicketFromChat(
  backend: Backend,
  { agent, chat, customer }: Conversation & { chat: StoredChat },
  email: string,
): void {
  const { workspace } = backend;
  const name = customer?.name;
  const prefix = getSkillSettings(agent, TicketManagement)?.subject_prefix;
  const subject = [prefix, `Chat with ${name ?? email}`].filter(Boolean).join(" ");
  const text = getChatTranscript(workspace, chat.id, chat.thread.id);
  const source = { detailedSource: "aiAgent", referenceID: chat.thread.id } as const;
  const ticket = receiveEmail(backend, { from: email, name, subject, text, source });
  const [message] = ticket.events;
  if (message) message.source = { sourceChat: { chatID: chat.id, threadID: chat.thread.id } };
  notifyChatsOfTicket(backend, ticket);
}

/** Plans to pass the question on as a ticket, for which the agent needs to know where to answer. */
export function planTicket(backend: Backend, conversation: Conversation, reason: string): AiReply {
  const { chat, message, customer } = conversation;
  if (!chat) return { text: `${reason} In a customer's chat, I would now open a ticket.` };
  const given = hasAsked(conversation, AiQuestion.TicketEmail) ? findEmail(message) : undefined;
  const email = given ?? customer?.email;
  if (!email) return { text: `${reason} ${AiQuestion.TicketEmail}` };
  return {
    text: `${reason} I've passed your question on, and we'll answer to ${email}.`,
    run() {
      if (customer && !customer.email) changeCustomer(backend, customer, { email });
      createTicketFromChat(backend, { ...conversation, chat }, email);
    },
  };
}

/** Returns the customer's newest ticket that isn't done. */
const findOpenTicket = ({ workspace }: Backend, { id, email }: Customer): StoredTicket | undefined =>
  [...workspace.helpDesk.tickets.values()]
    .filter(({ status, silo }) => silo === TicketSilo.Tickets && STATUSES[status])
    .filter(({ source, requester }) => source.customerID === id || requester.email === email)
    .toSorted((a, b) => b.createdAt.localeCompare(a.createdAt))[0];

/** Opens, closes or adds to a ticket for a customer who asks for that. */
export function planTicketRequest(backend: Backend, conversation: Conversation): AiReply | undefined {
  const { agent, message, customer } = conversation;
  const settings = getSkillSettings(agent, TicketManagement);
  const isAnswer = hasAsked(conversation, AiQuestion.TicketEmail) && findEmail(message) !== undefined;
  if (isAnswer) return planTicket(backend, conversation, "Thank you.");
  if (!settings || !/\bticket\b/i.test(message)) return undefined;
  if (NEW_TICKET.test(message) && settings.create_new_ticket) return planTicket(backend, conversation, "Gladly.");

  const ticket = customer && findOpenTicket(backend, customer);
  if (!ticket) return undefined;
  const name = `“${ticket.subject}”`;
  if (message.trim().endsWith("?")) return { text: `Your ticket ${name} is ${STATUSES[ticket.status]}.` };
  if (!settings.update_existing_ticket) return undefined;
  const author = { ID: ticket.requester.email, name: customer.name ?? ticket.requester.email, type: "client" } as const;
  return END.test(message)
    ? {
        text: `I've closed your ticket ${name}.`,
        run: () => updateTicket(backend, ticket, { changes: { status: TicketStatus.Solved }, author }),
      }
    : {
        text: `I've added that to your ticket ${name}.`,
        run: () => updateTicket(backend, ticket, { message: createMessageEvent(author, { text: message }), author }),
      };
}
