/*
 * Gives the customer bans list its cache key, under the prefix that the configuration queries
 * share.
 */
import { CONFIGURATION_API } from "./configuration-api.constants";

export const customerBansKeys = {
  list: [CONFIGURATION_API, "customer-bans"],
};
