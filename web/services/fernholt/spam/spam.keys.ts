/*
 * Builds the cache keys of both sender lists; a record's key begins with its list's key.
 */
import { FERNHOLT_API } from "../fernholt-api.constants";

const createKeys = (resource: string) => ({
  list: [FERNHOLT_API, "spam", resource],
  get: (id: string | null) => [FERNHOLT_API, "spam", resource, id],
});

export const spamKeys = { trusted: createKeys("trustedEmails"), blocked: createKeys("blockedEmails") };
