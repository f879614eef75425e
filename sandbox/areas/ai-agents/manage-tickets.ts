/*
 * Plans what an AI agent does about tickets: it opens one from the chat, adds to one, tells its
 * status or closes it. Each planner returns the text of the reply, and puts the change to tickets
 * or customers into a run function for the caller to start. Messages about a ticket enter through
 * planTicketRequest, while planTicket is for questions that the agent can't settle. Both turn to
 * planAddition when an open ticket should get the new messages.
 */
import type { Customer } from "@/services/agent-chat/customer.types";
import { type AiAgentRecord, AiAgentSkillSlug } from "@/services/ai-agents/ai-agents.types";
import { TicketSilo, TicketStatus } from "@/services/fernholt/fernholt-api.types";
import type { Backend } from "../../core/backend";
import { changeCustomer } from "../customers/change-customer";
import type { StoredTicket } from "../help-desk/help-desk.types";
import { createTicketFromChat } from "../help-desk/tickets/ticket-from-chat";
import { createMessageEvent, isMessage, updateTicket } from "../help-desk/tickets/tickets";
import { listTicketsOfCustomer } from "../help-desk/tickets/tickets-of-customers";
import { hasTopic } from "../knowledge/match-words";
import { AiQuestion } from "./ai-answers";
import { type AiReply, type Conversation, findEmail, getSkillSettings, hasAsked } from "./conversation";

/**
 * These keys also decide what counts as open: listOpenTickets drops a ticket whose status has no
 * text here. A status that is added here makes its tickets open to status replies, additions and
 * closing.
 */
const STATUSES: Partial<Record<TicketStatus, string>> = {
  open: "open, and we'll get back to you",
  pending: "waiting for your reply",
  onhold: "on hold until we know more",
};
const CLOSE = /\bclose\b/i;

const getTicketSkill = (agent: AiAgentRecord) => getSkillSettings(agent, AiAgentSkillSlug.TicketManagement);

export const canCreateTickets = (agent: AiAgentRecord): boolean => getTicketSkill(agent)?.create_new_ticket === true;

/** Returns the customer's tickets that aren't done, newest first. */
const listOpenTickets = ({ workspace }: Backend, customer: Customer): StoredTicket[] =>
  listTicketsOfCustomer(workspace, customer)
    .filter(({ status, silo }) => silo === TicketSilo.Tickets && STATUSES[status])
    .toSorted((a, b) => b.createdAt.localeCompare(a.createdAt));

const toAuthor = ({ requester }: StoredTicket, customer?: Customer) =>
  ({ ID: requester.email, name: customer?.name ?? requester.email, type: "client" }) as const;

/** Plans to add what the customer has written since the ticket got something from them. */
function planAddition(backend: Backend, conversation: Conversation, ticket: StoredTicket, intro = ""): AiReply {
  const { chat, customer, message } = conversation;
  return {
    text: `${intro}I've added that to your ticket “${ticket.subject}”.`,
    run() {
      const last = ticket.events.filter(isMessage).findLast((event) => event.author.type === "client");
      // Only messages later than this are added, so that nothing gets into the ticket twice. If
      // its last client message is from 10:00, a chat message from 9:58 is left out and one from
      // 10:03 goes in. A ticket without client messages counts from its creation.
      const since = Date.parse(last?.date ?? ticket.createdAt);
      const messages = chat?.thread.events.filter((event) => event.type === "message") ?? [];
      const text = messages
        .filter(({ author_id, created_at }) => author_id === customer?.id && Date.parse(created_at) > since)
        .map((event) => event.text)
        // A bare yes was only for the agent.
        .filter((written) => written !== message || hasTopic(written))
        .join("\n");
      const author = toAuthor(ticket, customer);
      if (text) updateTicket(backend, ticket, { message: createMessageEvent(author, { text }), author });
    },
  };
}

/** Plans to pass the question on as the chat's ticket, for which the agent needs to know where to answer. */
export function planTicket(backend: Backend, conversation: Conversation, reason: string): AiReply {
  const { agent, chat, message, customer } = conversation;
  if (!chat) return { text: `${reason} In a customer's chat, I would now open a ticket.` };
  // The thread's id has to match, so a ticket from an earlier thread of the same chat doesn't stop
  // a new one.
  const known =
    customer && listOpenTickets(backend, customer).find(({ source }) => source.referenceID === chat.thread.id);
  if (known) return planAddition(backend, conversation, known, `${reason} `);
  // An address in the current message wins over the one on record.
  const email = findEmail(message) ?? customer?.email;
  // The wording of this question links two turns: planTicketRequest looks for it with hasAsked
  // when the customer answers with an address.
  if (!email) return { text: `${reason} ${AiQuestion.TicketEmail}` };
  return {
    text: `${reason} I've passed your question on, and we'll answer to ${email}.`,
    run() {
      // An address that the customer already has is never replaced, even if the ticket uses
      // another one.
      if (customer && !customer.email) changeCustomer(backend, customer, { email });
      const subjectPrefix = getTicketSkill(agent)?.subject_prefix;
      createTicketFromChat(backend, chat, { email, name: customer?.name, subjectPrefix, detailedSource: "aiAgent" });
    },
  };
}

/** Tells how the customer's ticket is, closes it or adds to it, when they write about it. */
export function planTicketRequest(backend: Backend, conversation: Conversation): AiReply | undefined {
  const { agent, message, customer } = conversation;
  // This comes before the other checks because a reply with just an address needn't mention a
  // ticket. It doesn't look at the ticket skill either, since a failed handover can ask for the
  // address when only the transfer skill allows tickets.
  if (hasAsked(conversation, AiQuestion.TicketEmail) && findEmail(message))
    return planTicket(backend, conversation, "Thank you.");
  const settings = getTicketSkill(agent);
  // Without the skill, a known customer or the word “ticket”, the list is empty and the message is
  // left to the caller's next step. Otherwise the first entry is the newest open ticket.
  const [ticket] = settings && customer && /\bticket\b/i.test(message) ? listOpenTickets(backend, customer) : [];
  if (!ticket) return undefined;
  const name = `“${ticket.subject}”`;
  // A question mark goes before any change: “Is my ticket closed?” gets the status, and so does
  // every message if the skill may not update tickets.
  if (message.includes("?") || !settings?.update_existing_ticket)
    return { text: `Your ticket ${name} is ${STATUSES[ticket.status]}.` };
  if (!CLOSE.test(message)) return planAddition(backend, conversation, ticket);
  const author = toAuthor(ticket, customer);
  return {
    text: `I've closed your ticket ${name}.`,
    run: () => updateTicket(backend, ticket, { changes: { status: TicketStatus.Solved }, author }),
  };
}
