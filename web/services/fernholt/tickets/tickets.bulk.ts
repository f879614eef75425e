/*
 * Applies one operation to many tickets, with a request for each. The exported operations build a
 * `send` function, pass it to `runForEachTicket` and rename its `results` to suit. A failed
 * request doesn't stop the ones after it.
 */
import { holdPage } from "@/design-system/discard-changes-modal/unsaved-changes";
import { unwrap } from "@/foundation/http/api-client";
import type { TicketSilo } from "../fernholt-api.types";
import { deleteTicket } from "./tickets.delete";
import { ticketsClient } from "./tickets.instance";
import type { TicketChanges } from "./tickets.types";

/**
 * `done` counts the tickets tried, failed ones included: three tickets report 0, 1, 2 and 3, even
 * if the second fails.
 */
export type BulkProgress = (done: number, count: number) => void;

export interface BulkOutcome {
  success: boolean;
  /** Absent when nothing failed, as is `errorDetails`. */
  errors?: string[];
  errorDetails?: { ticketID: string; error: string }[];
}

/** Sends one request per ticket, one after the other, and holds the page until the last. Never rejects: failures are part of the outcome. */
export async function runForEachTicket<Result>(
  ids: string[],
  send: (id: string) => Promise<Result>,
  onProgress?: BulkProgress,
): Promise<BulkOutcome & { results: Result[] }> {
  // Holds successes only, in the order of `ids`. After a failure the positions no longer match: if
  // the first of three fails, `results[0]` belongs to the second.
  const results: Result[] = [];
  const errorDetails: NonNullable<BulkOutcome["errorDetails"]> = [];
  const release = holdPage();
  onProgress?.(0, ids.length);
  for (const [index, ticketID] of ids.entries()) {
    try {
      results.push(await send(ticketID));
    } catch (error) {
      errorDetails.push({ ticketID, error: error instanceof Error ? error.message : String(error) });
    }
    onProgress?.(index + 1, ids.length);
  }
  release();
  // An empty `ids` ends here as well, as a success without results.
  if (errorDetails.length === 0) return { success: true, results };
  const errors = errorDetails.map(({ ticketID, error }) => `${ticketID}: ${error}`);
  return { success: false, results, errors, errorDetails };
}

export async function bulkUpdate(ids: string[], changes: TicketChanges, onProgress?: BulkProgress) {
  const send = (id: string) => unwrap(ticketsClient().update(id, changes));
  // Empty IDs are dropped before counting, so `["a", "", "b"]` sends two requests and reports
  // progress out of 2.
  const { results, ...outcome } = await runForEachTicket(ids.filter(Boolean), send, onProgress);
  return { ...outcome, updatedTickets: results };
}

export async function bulkMoveToSilo(ids: string[], silo: TicketSilo, onProgress?: BulkProgress) {
  const send = (id: string) => unwrap(ticketsClient().moveToSilo(id, silo));
  const { results, ...outcome } = await runForEachTicket(ids, send, onProgress);
  return { ...outcome, movedTickets: results, movedTicketIDs: results.map(({ ID }) => ID) };
}

export async function bulkDelete(ids: string[], onProgress?: BulkProgress) {
  // `deleteTicket` resolves without a value, so the ID is handed on to become an entry of
  // `deletedTicketIDs`.
  const send = (id: string) => deleteTicket(id).then(() => id);
  const { results, ...outcome } = await runForEachTicket(ids, send, onProgress);
  return { ...outcome, deletedTicketIDs: results };
}
