/*
 * Builds the tags' cache keys, a record's key extending the list's.
 */
import { FERNHOLT_API } from "../fernholt-api.constants";

export const ticketTagsKeys = {
  list: [FERNHOLT_API, "tags"],
  get: (id: string | null) => [FERNHOLT_API, "tags", id],
};
