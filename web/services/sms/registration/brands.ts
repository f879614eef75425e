/*
 * Reads, saves and registers brands. The list query also fills the single-brand cache, and saving
 * goes either straight to an update or through a guarded creation that can recognise a brand made
 * by an earlier attempt. Both caches are invalidated after a save.
 */
import { isPlainObject } from "es-toolkit";
import { unwrap } from "@/foundation/http/api-client";
import type { Attempt } from "@/foundation/http/create-once";
import { cacheResponse } from "@/foundation/query/cache-writes";
import { createListedOnce, toEntityList } from "@/foundation/query/create-listed-once";
import { createEntityQuery } from "@/foundation/query/resource";
import { smsKeys } from "../sms.keys";
import { smsBrandsClient } from "./brands.instance";
import type { SmsBrand, SmsBrandPayload } from "./registration.types";

export const smsBrandQuery = createEntityQuery<SmsBrand>({
  getKey: smsKeys.brand,
  fetch: (id) => unwrap(smsBrandsClient.get(id)),
  freshness: "listed",
});

export const smsBrandsQuery = createEntityQuery<SmsBrand[], void>({
  getKey: () => smsKeys.brands,
  fetch: () =>
    cacheResponse(unwrap(smsBrandsClient.list()), ({ brands }) => {
      // One list response fills every brand's own entry, so opening a listed brand can start from
      // the cache.
      for (const brand of brands) smsBrandQuery.set(brand.id, brand);
      return brands;
    }),
  freshness: "minute",
});

const createBrand = createListedOnce(
  toEntityList(smsBrandsQuery, ({ id }) => id),
  {
    create: (payload: SmsBrandPayload) => unwrap(smsBrandsClient.create(payload)),
    // `details` has an unknown shape, so it is checked before its fields are read. Name and tax id
    // must both match: the same tax id under another name is a different brand.
    isRequested: ({ details }, { name, taxId }) =>
      isPlainObject(details) && details.name === name && details.taxId === taxId,
    update: ({ id }, payload) => unwrap(smsBrandsClient.update(id, payload)),
  },
);

/** Creates the brand, or replaces the one with this id. Returns its id. */
export async function saveSmsBrand(payload: SmsBrandPayload, attempt: Attempt, id?: string): Promise<string> {
  // A known id needs no search for duplicates; `attempt` matters only when there is none.
  const brand = await (id ? unwrap(smsBrandsClient.update(id, payload)) : createBrand(payload, attempt));
  // Neither refetch is awaited, so the caller gets the id without delay.
  void smsBrandQuery.invalidate(brand.id);
  void smsBrandsQuery.invalidate();
  return brand.id;
}

export async function registerSmsBrand(id: string): Promise<void> {
  await unwrap(smsBrandsClient.register(id));
}
