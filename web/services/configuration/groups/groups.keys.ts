import { CONFIGURATION_API } from "../configuration-api.constants";

/** The service counts groups by number; the page knows them by the same number as text. */
export const groupsKeys = {
  list: [CONFIGURATION_API, "groups"],
  get: (id: string | null) => [CONFIGURATION_API, "groups", id],
};
