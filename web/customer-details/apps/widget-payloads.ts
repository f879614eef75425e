/*
 * Shapes customers and tickets into the plain objects that plugin widgets are sent, and checks the
 * cards that widgets send back. Each builder copies chosen fields under the names used in the
 * message, so a new field in the source record stays out until it is added here. `PluginWidget`
 * compares these payloads by their JSON to decide whether a subject has changed.
 */
import { isPlainObject } from "es-toolkit";
import { type ChatEvent, type RichMessageEvent, RichMessageTemplate } from "@/services/agent-chat/chat.types";
import type { Customer } from "@/services/agent-chat/customer.types";
import { getVisit } from "@/services/agent-chat/customers/customer-state";
import { isFilledForm } from "@/services/agent-chat/threads/chat-events";
import type { ThreadRecord } from "@/services/agent-chat/threads/threads";
import { TicketPriority } from "@/services/fernholt/fernholt-api.types";
import type { Ticket, TicketEvent } from "@/services/fernholt/tickets/tickets.types";

export type ProfileSource = "chats" | "archives";

interface ProfileInputs {
  customer?: Customer;
  chatId: string;
  thread?: ThreadRecord;
  events: readonly ChatEvent[];
  source: ProfileSource;
}

/** The website's variables, with those that the thread started with laid over them. */
export const getCustomVariables = (customer?: Customer, thread?: ThreadRecord): Record<string, string> =>
  Object.assign(
    {},
    ...(customer?.session_fields ?? []),
    ...(thread?.custom_variables ?? []).map(({ key, value }) => ({ [key]: value })),
  );

/** What a widget beside a chat learns of the customer. */
export function buildCustomerProfileMessageData({ customer, chatId, thread, events, source }: ProfileInputs) {
  // Either one is enough to build a profile. With null, `PluginWidget` has no subject to send yet.
  if (!customer && !thread) return null;
  // Takes the first filled prechat form in the order of `events`; without one, the survey below is
  // an empty list.
  const survey = events.filter(isFilledForm).find(({ form_type }) => form_type === "prechat");
  return {
    id: customer?.id ?? "",
    name: customer?.name ?? null,
    email: customer?.email,
    geolocation: (customer && getVisit(customer)?.geolocation) ?? null,
    source,
    customVariables: getCustomVariables(customer, thread),
    chat: thread
      ? {
          id: thread.id,
          chat_id: chatId,
          thread_id: thread.id,
          groupID: thread.access?.group_ids[0],
          preChatSurvey: survey?.fields ?? [],
        }
      : {},
  };
}

/**
 * `ID`, `date`, `type` and `author` are taken out first; the rest is only searched for a message,
 * and its other fields are not passed on.
 */
function toEventInfo({ ID, date, type, author, ...event }: TicketEvent, { requester }: Ticket) {
  const message = "message" in event ? { text: event.message.text, isPrivate: event.message.isPrivate } : undefined;
  // A client without a name of their own gets the requester's. An author of another type stays
  // unnamed.
  const name = author.name ?? (author.type === "client" ? requester.name : undefined);
  return { id: ID, date: new Date(date), type, author: { id: author.ID, type: author.type, name }, message };
}

/** What a widget beside a ticket learns of it. */
export function buildTicketInfo(ticket: Ticket) {
  const { assignment, priority, lastMessageAt, source } = ticket;
  // Dates are new objects on each call, but equal times give equal JSON, so a rerender alone
  // doesn't send the ticket again. A priority outside `TicketPriority` is reported as medium, and
  // spam is derived from the silo, not from the status.
  return {
    id: ticket.ID,
    shortId: ticket.shortID,
    createdBy: ticket.createdBy,
    updatedAt: new Date(ticket.updatedAt),
    updatedBy: ticket.updatedBy,
    lastMessageAt: lastMessageAt ? new Date(lastMessageAt) : null,
    events: (ticket.events ?? []).map((event) => toEventInfo(event, ticket)),
    requester: ticket.requester,
    status: ticket.status,
    spam: { status: ticket.silo === "spam" },
    subject: ticket.subject,
    source: { type: source.detailedSource, referenceId: source.referenceID, referenceUrl: source.referenceURL },
    tagIds: ticket.tagIDs,
    teamIds: ticket.teamIDs,
    assignment: {
      team: { id: assignment.team.ID },
      agent: assignment.agent && { id: assignment.agent.ID, name: assignment.agent.name },
    },
    ratingRequestSent: ticket.ratingRequestSent ?? false,
    rating: ticket.rating?.rate ?? null,
    ccs: ticket.cc.map(({ email, name }) => ({ email, name })),
    priority: Object.values(TicketPriority).includes(priority) ? priority : TicketPriority.Medium,
    followers: ticket.followers,
    childTickets: ticket.childTickets,
    parentTicket: ticket.parentTicket,
    customFields: ticket.customFields ?? {},
  };
}

/**
 * `sendCard` relies on this check before it reads `template_id` and `elements` from a widget's
 * message, whose data is of unknown type.
 */
export function isRichMessageCard(data: unknown): data is Pick<RichMessageEvent, "template_id" | "elements"> {
  if (!isPlainObject(data) || !Object.values(RichMessageTemplate).includes(data.template_id)) return false;
  // The length is checked separately because `every` is true for an empty array. What the elements
  // contain is not examined.
  return Array.isArray(data.elements) && data.elements.length > 0 && data.elements.every(isPlainObject);
}
