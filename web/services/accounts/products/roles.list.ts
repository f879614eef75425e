/*
 * Caches the organization's roles as one list; the search for tokens with incompatible scopes
 * reads it and waits until it is loaded.
 */
import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import { type OrganizationRole, rolesClient } from "./roles.instance";
import { rolesKeys } from "./roles.keys";

/** The roles defined in the organization. */
export const rolesQuery = createEntityQuery<OrganizationRole[], void>({
  getKey: () => rolesKeys.list,
  fetch: () => unwrap(rolesClient().list()),
  freshness: "minute",
});
