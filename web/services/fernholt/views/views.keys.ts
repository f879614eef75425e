/*
 * Builds the cache keys of ticket views, each single key extending the list's.
 */
import { FERNHOLT_API } from "../fernholt-api.constants";

export const viewsKeys = {
  list: [FERNHOLT_API, "views"],
  get: (id: string | null) => [FERNHOLT_API, "views", id],
};
