import { CONFIGURATION_API } from "../configuration-api.constants";

export const botsKeys = {
  base: [CONFIGURATION_API, "bots"],
  /** `all` also lists the bots of other applications. */
  list: (all: boolean) => [CONFIGURATION_API, "bots", all],
  get: (id: string | null) => [CONFIGURATION_API, "bots", id],
};
