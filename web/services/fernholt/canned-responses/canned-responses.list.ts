/*
 * Sets up the cached collection of canned responses and keeps it current from pushed changes.
 */
import { createRecordCollection } from "../create-record-collection";
import type { TicketCannedResponseRecord } from "../help-desk.types";
import { followRecords } from "../socket/ticket-pushes";
import { ticketCannedResponsesClient } from "./canned-responses.instance";
import { ticketCannedResponsesKeys } from "./canned-responses.keys";

export const ticketCannedResponses = createRecordCollection<TicketCannedResponseRecord>({
  keys: ticketCannedResponsesKeys,
  getClient: ticketCannedResponsesClient,
  freshness: "pushed",
});

/**
 * Both queries come from the collection, so they read the same entries that its writes change.
 */
export const { record: ticketCannedResponseQuery, list: ticketCannedResponsesQuery } = ticketCannedResponses;

// Runs on import; the collection itself supplies the handlers for pushed records.
followRecords("cannedResponses", ticketCannedResponses);
