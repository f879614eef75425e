import { CONFIGURATION_API } from "../configuration-api.constants";

/** The service uses numeric group ids; cache keys use the same number as a string. */
export const groupsKeys = {
  list: [CONFIGURATION_API, "groups"],
  get: (id: string | null) => [CONFIGURATION_API, "groups", id],
};
