/*
 * Caches the tags and keeps them current through socket pushes.
 */
import { createRecordCollection } from "../create-record-collection";
import type { TicketTag } from "../help-desk.types";
import { followRecords } from "../socket/ticket-pushes";
import { ticketTagsClient } from "./tags.instance";
import { ticketTagsKeys } from "./tags.keys";

export const ticketTags = createRecordCollection<TicketTag>({
  keys: ticketTagsKeys,
  getClient: ticketTagsClient,
  freshness: "pushed",
});

// A target has a single handler, so registering "tags" again elsewhere would replace this one.
followRecords("tags", ticketTags);
