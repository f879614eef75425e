/*
 * Builds the cache keys of mailboxes. List, records and next name differ in the last segment, so
 * none is a prefix of another.
 */
import { FERNHOLT_API } from "../fernholt-api.constants";

export const mailboxesKeys = {
  list: [FERNHOLT_API, "mailboxes", "list"],
  get: (id: string | null) => [FERNHOLT_API, "mailboxes", id],
  nextName: [FERNHOLT_API, "mailboxes", "next-name"],
};
