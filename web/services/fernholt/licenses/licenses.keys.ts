/*
 * Builds the cache keys of licenses. The list's key is a prefix of each license's key, so an
 * operation that matches by prefix reaches both.
 */
import { FERNHOLT_API } from "../fernholt-api.constants";

export const licensesKeys = {
  list: [FERNHOLT_API, "licenses"],
  get: (id: string) => [FERNHOLT_API, "licenses", id],
};
