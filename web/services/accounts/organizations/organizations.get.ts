/*
 * Caches organizations by id and lets callers leave the id out for their own. One organization can
 * be cached twice, under `MY` and under its real id, which is why `update` is built from both. The
 * members replaced after the spread differ from the plain query; the others still need an id.
 */
import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import { createUpdateEverywhere } from "../update-everywhere";
import { MY, organizationsClient } from "./organizations.instance";
import { organizationsKeys } from "./organizations.keys";
import type { Organization } from "./organizations.types";

const query = createEntityQuery<Organization>({
  getKey: organizationsKeys.get,
  fetch: (id) => unwrap(organizationsClient().get(id)),
  freshness: "minute",
});

/** One organization; without an id that of the signed-in account. */
export const organizationQuery = {
  ...query,
  // The default stands in for undefined only; a null id is passed on as it is.
  useQuery: (id = MY, options?: Parameters<typeof query.useQuery>[1]) => query.useQuery(id, options),
  useSuspenseQuery: (id = MY) => query.useSuspenseQuery(id),
  ensure: (id = MY) => query.ensure(id),
  update: createUpdateEverywhere(query, MY, (organization) => organization.organization_id),
};
