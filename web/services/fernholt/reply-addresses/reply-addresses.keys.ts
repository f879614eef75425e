/*
 * Builds the cache keys of reply addresses. The list's key is a prefix of each record's key, so
 * matching by prefix covers both.
 */
import { FERNHOLT_API } from "../fernholt-api.constants";

export const replyAddressesKeys = {
  list: [FERNHOLT_API, "reply-addresses"],
  get: (id: string | null) => [FERNHOLT_API, "reply-addresses", id],
};
