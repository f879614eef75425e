/*
 * Holds the cached ticket rules. No pushes are followed here, so freshness is limited by time,
 * unlike for the collections marked `pushed`.
 */
import { createRecordCollection } from "../create-record-collection";
import type { TicketRule } from "../help-desk.types";

import { ticketRulesClient } from "./rules.instance";
import { ticketRulesKeys } from "./rules.keys";

export const ticketRules = createRecordCollection<TicketRule>({
  keys: ticketRulesKeys,
  getClient: ticketRulesClient,
  freshness: "minute",
});
