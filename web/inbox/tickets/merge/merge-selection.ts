import type { Ticket } from "@/services/fernholt/tickets/tickets.types";

/** The most sub-tickets that a ticket can have, and the most candidates offered. */
export const SubTicketLimit = 10;

const HAS_SUB_TICKETS = "A ticket with sub-tickets can't be merged into another one";
const LIMIT_REACHED = `A ticket can have up to ${SubTicketLimit} sub-tickets`;

interface MergeChoice {
  candidates: readonly Pick<Ticket, "ID" | "childTickets">[];
  masterChildTicketCount: number;
  /** In the order of selection. */
  proposedIds: Iterable<string>;
}

/** Reduces a proposed selection to what can be merged, and says why each remaining row is disabled. */
export function getMergeSelection({ candidates, masterChildTicketCount, proposedIds }: MergeChoice) {
  const limit = Math.max(0, SubTicketLimit - masterChildTicketCount);
  const mergeable = new Set(candidates.filter(({ childTickets }) => childTickets.length === 0).map(({ ID }) => ID));
  const selectedIds = [...proposedIds].filter((id) => mergeable.has(id)).slice(0, limit);
  const disabledReasons = new Map<string, string>();
  for (const { ID } of candidates) {
    if (!mergeable.has(ID)) disabledReasons.set(ID, HAS_SUB_TICKETS);
    else if (selectedIds.length >= limit && !selectedIds.includes(ID)) disabledReasons.set(ID, LIMIT_REACHED);
  }
  return { selectedIds, disabledReasons };
}

/** Replies to a merged ticket go to the primary ticket's requester, who may be someone else. */
export const hasOtherRequester = (ticket: Pick<Ticket, "requester"> | undefined, masterEmail: string): boolean =>
  ticket !== undefined && ticket.requester.email.trim() !== masterEmail.trim();
