/*
 * Translates between a chat and the help desk's tickets. The schema adds the fields that only this
 * form has to the shared ticket form, and its inferred type is what the functions pass around. A
 * team and an agent are suggested before the form opens, the request is built when it is
 * submitted, and the requester's details go back to the customer's profile once the ticket exists.
 * Nothing here keeps state between calls.
 */
import { z } from "zod";
import { plainTextToDocument } from "@/conversation/ticket-text/rich-text-document";
import { logError } from "@/foundation/observability/log-error";
import { isAssignableAgent } from "@/people/pickers/agent-options";
import type { Customer } from "@/services/agent-chat/customer.types";
import type { ThreadRef } from "@/services/agent-chat/threads/threads";
import { type CustomerEdit, updateCustomer } from "@/services/customer-data/customers.update";
import { mergedCustomerQuery } from "@/services/customer-data/merged-customers.get";
import type { TicketField } from "@/services/fernholt/help-desk.types";
import type { NewTicket, TicketRecipient } from "@/services/fernholt/tickets/tickets.types";
import { buildCreateTicketRequest, ticketFormSchema } from "../ticket-form-values";
import type { TicketFormData } from "../use-ticket-form-data";

export const ticketFromChatSchema = ticketFormSchema.extend({
  privateMessage: z.string().trim(),
  notifyCustomer: z.boolean(),
});

export type TicketFromChatValues = z.infer<typeof ticketFromChatSchema>;

export interface ChatOfCustomer extends ThreadRef {
  customer: Customer;
}

/** The ticketing team named like the chat's team, else the default one; and the chat's agent if they are in it. */
export function suggestAssignment(
  { teams, agents, me, defaultTeamId }: TicketFormData,
  chat: { teamName?: string; assigneeEmail?: string },
): Pick<TicketFromChatValues, "teamID" | "agentID"> {
  // Case is ignored, so a chat team "Support" finds a ticketing team "support". A chat without a
  // team name matches none and gets the default.
  const teamID = teams.find(({ name }) => name.toLowerCase() === chat.teamName?.toLowerCase())?.ID ?? defaultTeamId;
  // The current agent comes last, as the fallback when the chat's agent is unknown, can't be
  // assigned or isn't in the team. They must pass the same test, else the ticket starts
  // unassigned.
  const candidates = [...agents.filter(({ email }) => email === chat.assigneeEmail), me];
  const agent = candidates.find((other) => isAssignableAgent(other) && other.teamIDs.includes(teamID));
  return { teamID, agentID: agent?.ID ?? null };
}

/** Without a `transcript`, the help desk builds it from the thread. */
export function buildTicketFromChatRequest(
  { privateMessage, notifyCustomer, ...values }: TicketFromChatValues,
  { chatId, threadId, customer }: ChatOfCustomer,
  fields: readonly TicketField[],
  transcript?: string,
): NewTicket {
  // Only `undefined` asks for the `chatTranscript` block; an empty transcript is still sent as
  // text. An empty private message spreads to nothing, so no second message is sent.
  return {
    ...buildCreateTicketRequest(values, fields),
    message:
      transcript === undefined
        ? { richTextObj: [{ type: "chatTranscript", children: [{ text: "" }] }] }
        : { text: transcript },
    chatID: chatId,
    threadID: threadId,
    customerID: customer.id,
    isPrivate: !notifyCustomer,
    ...(privateMessage && {
      secondMessage: { richTextObj: plainTextToDocument(privateMessage) },
      secondMessageIsPrivate: true,
    }),
    integration: { type: "quintaro", referenceID: threadId, referenceType: "qtro2" },
  };
}

/**
 * An empty name is no change, so clearing the field can't erase the name in the profile. With the
 * name empty and the same e-mail address, the result is `undefined`.
 */
function getDifferences({ name, email }: TicketRecipient, customer: Customer): CustomerEdit | undefined {
  const changes = {
    ...(name && name !== customer.name?.trim() && { name }),
    ...(email !== customer.email && { email }),
  };
  return Object.keys(changes).length > 0 ? changes : undefined;
}

/** Saves the name and e-mail address that the agent entered for the ticket to the customer's profile. */
export async function saveRequesterToCustomer(requester: TicketRecipient, { customer }: ChatOfCustomer) {
  // Compares with the customer as passed in first. If the agent changed nothing, no request is
  // made and newer profile data isn't overwritten.
  if (!getDifferences(requester, customer)) return;
  try {
    const current = await mergedCustomerQuery.fetch(customer.id);
    // The second comparison uses the profile just fetched, so only what still differs is written.
    const changes = getDifferences(requester, current);
    if (changes) await updateCustomer(changes, current, { showSuccessToast: false });
  } catch (error) {
    // Errors end here, so callers may leave the promise unawaited.
    logError("Failed to load customer:", error);
  }
}
