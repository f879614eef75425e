/*
 * Holds the one cache key of the help-desk settings.
 */
import { FERNHOLT_API } from "./fernholt-api.constants";

export const applicationSettingsKeys = {
  get: [FERNHOLT_API, "applicationSettings"],
};
