/*
 * Holds the cache keys of the canned response list and its records.
 */
import { FERNHOLT_API } from "../fernholt-api.constants";

export const ticketCannedResponsesKeys = {
  list: [FERNHOLT_API, "canned-responses", "list"],
  get: (id: string | null) => [FERNHOLT_API, "canned-responses", id],
};
