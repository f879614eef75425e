/*
 * A greeting's key extends the list's, so a prefix match covers both.
 */
import { CONFIGURATION_API } from "../configuration-api.constants";

export const greetingsKeys = {
  list: [CONFIGURATION_API, "greetings"],
  get: (id: number | null) => [CONFIGURATION_API, "greetings", id],
};
