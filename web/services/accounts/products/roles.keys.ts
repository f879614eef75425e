/*
 * Holds the cache key of the roles list, under SSO.
 */
import { SSO } from "../accounts.keys";

export const rolesKeys = {
  list: [SSO, "roles"],
};
