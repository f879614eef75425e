/*
 * Holds what the two ticket forms share: the schema, the starting values and the conversion of
 * valid values into the common part of the request. Each form extends the schema and adds its own
 * fields to the defaults and to the request. The message and its privacy are left out of the
 * builder's return type, so the compiler makes every caller supply them.
 */
import { pickBy } from "es-toolkit";
import { z } from "zod";
import { requiredText } from "@/design-system/form/field-schemas";
import { isValidEmail } from "@/foundation/validation/email";
import { TicketPriority, TicketStatus } from "@/services/fernholt/fernholt-api.types";
import type { TicketField } from "@/services/fernholt/help-desk.types";
import type { NewTicket } from "@/services/fernholt/tickets/tickets.types";
import { INVALID_EMAIL } from "../details/recipients";
import { getTeamFields } from "../fields/ticket-field-values";

/** The values that both forms that create a ticket have. */
export const ticketFormSchema = z.object({
  subject: requiredText("Enter a subject."),
  contactEmail: requiredText("Enter the customer's email.").refine(isValidEmail, INVALID_EMAIL),
  contactName: z.string().trim(),
  status: z.enum(TicketStatus),
  priority: z.enum(TicketPriority),
  teamID: z.string().min(1, "Select a team."),
  agentID: z.string().nullable(),
  tagIDs: z.array(z.string()),
  customFields: z.record(z.string(), z.string()),
});

export type TicketFormValues = z.infer<typeof ticketFormSchema>;

export const getDefaultTicketValues = (teamID: string): TicketFormValues => ({
  subject: "",
  contactEmail: "",
  contactName: "",
  status: TicketStatus.Open,
  priority: TicketPriority.Medium,
  teamID,
  agentID: null,
  tagIDs: [],
  customFields: {},
});

/** The part of the request that both forms send. Values typed for another team's fields are left out. */
export function buildCreateTicketRequest(
  { subject, contactName, contactEmail, status, priority, teamID, agentID, tagIDs, ...values }: TicketFormValues,
  fields: readonly TicketField[],
): Omit<NewTicket, "message" | "isPrivate"> {
  // Only the chosen team's fields count. If that team has fields "a" and "b", the values a: "1",
  // b: "" and c: "2" are reduced to a: "1".
  const apiKeys = getTeamFields(fields, teamID).map(({ apiKey }) => apiKey);
  const customFields = pickBy(values.customFields, (value, key) => value !== "" && apiKeys.includes(key));
  // An empty name, tag list or set of custom fields is omitted as a key, while a missing agent is
  // sent as an explicit `null`.
  return {
    subject,
    requester: { ...(contactName && { name: contactName }), email: contactEmail },
    priority,
    status,
    assignment: { team: { ID: teamID }, agent: agentID ? { ID: agentID } : null },
    ...(tagIDs.length > 0 && { tagIDs }),
    ...(Object.keys(customFields).length > 0 && { customFields: customFields as Record<string, string> }),
  };
}
