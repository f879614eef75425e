import type { FernholtAgent } from "@/services/fernholt/help-desk.types";
import { getRequesterName } from "@/services/fernholt/tickets/ticket-labels";
import type { Ticket, TicketEvent, TicketPerson } from "@/services/fernholt/tickets/tickets.types";

type Records = readonly { ID: string; name: string }[];

/** The ticket, and the records by which its events name things. */
export interface EventContext {
  /** The signed-in agent. */
  me?: FernholtAgent;
  ticket: Pick<Ticket, "ID" | "requester" | "events" | "parentTicket" | "source" | "updatedAt">;
  agents: readonly Pick<FernholtAgent, "ID" | "name" | "avatar">[];
  teams: Records;
  rules: Records;
  tags: Records;
}

/** The record's current name, or else the one that the event carries. */
export const findName = (records: Records, { ID, name }: TicketPerson, fallback: string): string =>
  records.find((record) => record.ID === ID)?.name || name || fallback;

export const getAgentName = (agent: TicketPerson, { agents }: EventContext): string =>
  findName(agents, agent, "Deleted teammate");

/** Other recipients can write to a ticket too. A customer's ID is their e-mail address, where the event has one. */
export function isRequester(author: TicketEvent["author"], { ticket }: EventContext): boolean {
  if (author.type !== "client") return false;
  return !author.ID.includes("@") || author.ID.toLowerCase() === ticket.requester.email.toLowerCase();
}

export function getAuthorName(author: TicketEvent["author"], context: EventContext): string {
  switch (author.type) {
    case "agent":
      return getAgentName(author, context);
    case "rule":
      return findName(context.rules, author, "Deleted rule");
    case "client":
      // Another recipient who gives no name must not pass for the requester.
      return getRequesterName(
        author.name || !isRequester(author, context)
          ? { name: author.name, email: author.ID }
          : context.ticket.requester,
      );
    default:
      return author.name || "System";
  }
}
