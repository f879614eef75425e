/*
 * Reads the custom field definitions through one shared query and patches its cached list after a
 * change. The cache keeps the order of the service, and sorting happens on the way out in the
 * hook, `ensure` and `fetch`.
 */
import { type QueryKey, queryOptions, useQuery } from "@tanstack/react-query";
import { unwrap } from "@/foundation/http/api-client";
import { patchQuery } from "@/foundation/query/cache-writes";
import { FRESHNESS } from "@/foundation/query/freshness";
import { queryClient } from "@/foundation/query/query-client.instance";
import { readEntityData } from "@/foundation/query/read-entity-data";
import type { HookOptions } from "@/foundation/query/resource";
import { CDP_API } from "./cdp-api.constants";
import { customerPropertiesClient } from "./customer-properties.instance";
import type { CustomerPropertyDefinition } from "./customer-properties.types";

const queryKey: QueryKey = [CDP_API, "customer-properties", "definitions"];

const options = queryOptions({
  ...FRESHNESS.pushed,
  queryKey,
  queryFn: async () => (await unwrap(customerPropertiesClient().listDefinitions())).properties,
});

/**
 * `toSorted` returns a copy, so the cached array isn't reordered.
 */
const sortByName = (definitions: CustomerPropertyDefinition[]) =>
  definitions.toSorted((a, b) => a.name.localeCompare(b.name));

/** The custom customer field definitions, sorted by name. */
export const customerPropertyDefinitionsQuery = {
  options,
  // `select` comes last, so hook options can't replace the sorting.
  useQuery: (hookOptions?: HookOptions<CustomerPropertyDefinition[]>) =>
    useQuery({ ...options, ...hookOptions, select: sortByName }),
  prefetch: () => queryClient().prefetchQuery(options),
  // Doesn't go through `sortByName`, so don't rely on the order by name here.
  read: () => readEntityData<CustomerPropertyDefinition[]>(queryClient(), queryKey),
  // Accepts cached data that is still fresh, while `fetch` sets `staleTime` to 0 and so asks the
  // service again.
  ensure: async () => sortByName(await queryClient().fetchQuery(options)),
  fetch: async () => sortByName(await queryClient().fetchQuery({ ...options, staleTime: 0 })),
};

/** Updates the cached list. Does nothing if there is none, since a partial list would look complete. */
const updateList = (change: (definitions: CustomerPropertyDefinition[]) => CustomerPropertyDefinition[]): void =>
  void patchQuery(options.queryKey, change);

/**
 * A known id is replaced in place, which prevents duplicates. A new definition can go to the end,
 * since the sorted readers put it in order.
 */
export function putCustomerPropertyDefinition(definition: CustomerPropertyDefinition): void {
  updateList((definitions) =>
    definitions.some(({ id }) => id === definition.id)
      ? definitions.map((other) => (other.id === definition.id ? definition : other))
      : [...definitions, definition],
  );
}

export const removeCustomerPropertyDefinition = (id: string): void =>
  updateList((definitions) => definitions.filter((definition) => definition.id !== id));
