/*
 * Checks the fields that a request sets on a ticket and turns them into a `Partial<Ticket>`.
 * `ticketFields` limits names and types, and rejects unknown names. `toTicketChanges` then
 * compares tags, team and agent with the help desk's records and merges the rest with the existing
 * ticket, if there is one. It stores nothing, and the message fields are not among the changes it
 * returns.
 */
import { pick } from "es-toolkit";
import { z } from "zod";
import { TicketPriority, TicketStatus } from "@/services/fernholt/fernholt-api.types";
import type { Ticket } from "@/services/fernholt/tickets/tickets.types";
import { emailAddress, strings } from "../../../core/schemas";
import { invalid } from "../../../core/service-error";
import type { Workspace } from "../../../core/workspace";
import type { HelpDesk, StoredTicket } from "../help-desk.types";
import { richTextSchema } from "./rich-text-schema";
import { canAnswer, toPerson } from "./tickets";

/**
 * Accepts null as a name but passes on undefined, so later code meets one form of a missing name.
 */
const recipient = z.object({
  email: emailAddress,
  name: z
    .string()
    .nullish()
    .transform((name) => name ?? undefined),
});
const reference = z.object({ ID: z.string().nullish() });

/**
 * Each of the three forms may be missing.
 */
export const messageDraft = z
  .object({ text: z.string(), richTextHtml: z.string(), richTextObj: richTextSchema })
  .partial();

/** The fields of a ticket that a request may set, and the message that it may add. */
export const ticketFields = z
  .strictObject({
    subject: z.string(),
    status: z.enum(TicketStatus),
    priority: z.enum(TicketPriority),
    requester: recipient,
    cc: z.array(recipient),
    tagIDs: strings,
    assignment: z.object({ team: reference.nullish(), agent: reference.nullish() }),
    teamIDs: strings,
    // `null` removes a value.
    customFields: z.record(z.string(), z.union([z.string(), z.number(), z.boolean()]).nullable()),
    message: messageDraft,
    isPrivate: z.boolean(),
    transactionID: z.string().nullable(),
    actions: z.array(z.unknown()),
  })
  .partial();
type TicketFields = z.output<typeof ticketFields>;

/**
 * The team is the wanted one, else the current one, else the license's default. For the agent,
 * undefined keeps the current one, null or a reference without an ID unassigns, and an ID must
 * belong to an agent who can answer that team's tickets.
 */
function resolveAssignment(
  helpDesk: HelpDesk,
  wanted: NonNullable<TicketFields["assignment"]>,
  current?: Ticket["assignment"],
): Ticket["assignment"] {
  const { records, license } = helpDesk;
  const teamId = wanted.team?.ID ?? current?.team.ID ?? license.defaultTeamID;
  if (!records.teams.some(({ ID }) => ID === teamId)) throw invalid("The team is unknown");
  if (wanted.agent === undefined) return { team: { ID: teamId }, agent: current?.agent ?? null };
  const agent = records.agents.find(({ ID }) => ID === wanted.agent?.ID);
  if (wanted.agent?.ID && !agent) throw invalid("The agent is unknown");
  if (agent && !canAnswer(helpDesk, agent.ID, teamId)) throw invalid("The agent can't answer the team's tickets");
  return { team: { ID: teamId }, agent: agent ? toPerson(agent) : null };
}

/** Turns a request's fields into changes of the ticket. It may throw, so call it before changing anything. */
export function toTicketChanges({ helpDesk }: Workspace, body: TicketFields, ticket?: StoredTicket): Partial<Ticket> {
  // `pick` copies only the keys that the body has, so fields that were not sent don't appear as
  // changes.
  const changes: Partial<Ticket> = pick(body, ["subject", "status", "priority", "cc", "tagIDs"]);
  if (body.requester) {
    changes.requester = { ...body.requester, name: body.requester.name ?? ticket?.requester.name };
  }
  // Tags already on the ticket pass without a lookup, so one that is no longer in the records
  // doesn't block the request.
  if (body.tagIDs?.some((id) => !ticket?.tagIDs.includes(id) && !helpDesk.records.tags.some(({ ID }) => ID === id))) {
    throw invalid("The tag is unknown");
  }
  if (body.assignment) {
    changes.assignment = resolveAssignment(helpDesk, body.assignment, ticket?.assignment);
    // The assigned team is always among `teamIDs`, once. A ticket of teams A and B that is
    // assigned to C gets A, B and C.
    changes.teamIDs = [...new Set([...(body.teamIDs ?? ticket?.teamIDs ?? []), changes.assignment.team.ID])];
  }
  if (body.customFields) {
    // The body's values win over the ticket's, and null drops the field. {a: "1", b: "2"} with {a:
    // null, c: 3} gives {b: "2", c: "3"}, as values are kept as text.
    const merged = Object.entries({ ...ticket?.customFields, ...body.customFields });
    changes.customFields = Object.fromEntries(
      merged.flatMap(([name, value]) => (value === null ? [] : [[name, String(value)]])),
    );
  }
  return changes;
}
