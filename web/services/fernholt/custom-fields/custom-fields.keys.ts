/*
 * Builds the cache keys of the custom ticket fields; a record's key extends the list's.
 */
import { FERNHOLT_API } from "../fernholt-api.constants";

export const customFieldsKeys = {
  list: [FERNHOLT_API, "custom-fields"],
  get: (id: string | null) => [FERNHOLT_API, "custom-fields", id],
};
