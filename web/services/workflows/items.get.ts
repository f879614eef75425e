/*
 * Loads the catalogue as a list and spreads it over the cache: the list's entry keeps the keys,
 * and each item gets an entry of its own. The item query sends no request for a single item but
 * relies on the list to have filled that entry.
 */
import { unwrap } from "@/foundation/http/api-client";
import { setQuery } from "@/foundation/query/cache-writes";
import { createEntityQuery } from "@/foundation/query/resource";
import { type CatalogueParams, specificationClient } from "./specification.instance";
import { WORKFLOWS_API } from "./workflows.keys";
import { WorkflowsApiError } from "./workflows-api.error";
import type { SpecificationItem } from "./workflows-api.types";

/**
 * Both queries build their keys here, so that what the list writes is found by the item query.
 */
const getKey = (keyOrParams?: string | CatalogueParams) => [WORKFLOWS_API, "specification", "items", keyOrParams];

/** The keys of the catalogue's items. Each item is cached by itself. */
export const catalogueQuery = createEntityQuery<{ keys: string[] }, CatalogueParams | undefined>({
  getKey,
  async fetch(params) {
    const items = await unwrap(specificationClient().items.list(params));
    for (const [key, item] of Object.entries(items)) setQuery(getKey(key), item);
    return { keys: Object.keys(items) };
  },
  freshness: "fixed",
});

/** A hidden item is found only after a list with `includeHidden` has been loaded. */
export const catalogueItemQuery = createEntityQuery<SpecificationItem>({
  getKey,
  async fetch(key): Promise<SpecificationItem> {
    // Loading the list writes the items' entries as a side effect, which is why the same read is
    // tried again afterwards.
    if (!catalogueItemQuery.read(key)) await catalogueQuery.ensure(undefined);
    const item = catalogueItemQuery.read(key);
    if (!item) throw new WorkflowsApiError(`Specification item not found for key: ${key}`);
    return item;
  },
  freshness: "fixed",
});
