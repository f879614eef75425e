import { createRecordCollection } from "../create-record-collection";
import type { TicketField } from "../help-desk.types";
import { customFieldsClient } from "./custom-fields.instance";
import { customFieldsKeys } from "./custom-fields.keys";

/** The custom ticket fields. Changes to them aren't pushed, and a ticket can be open for long. */
export const ticketFields = createRecordCollection<TicketField>({
  keys: customFieldsKeys,
  getClient: customFieldsClient,
  freshness: "minute",
});

export const { record: customFieldQuery, list: customFieldsQuery } = ticketFields;
