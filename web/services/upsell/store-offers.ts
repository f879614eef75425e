/*
 * Reads what a store offers for upselling: how far its products are linked to complementary ones,
 * and which discounts it has. Both queries go through one shared client and are keyed by the
 * website's UUID, so each store has its own cached result. Failures use the same error class as
 * the sales settings.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { unwrap } from "@/foundation/http/api-client";
import { pathSegment } from "@/foundation/http/join-url";
import { createEntityQuery } from "@/foundation/query/resource";
import { createServiceClient } from "../auth/create-service-client";
import { UpsellApiError } from "./skill-settings.instance";

/** How many of a store's products name others that go with them. */
export interface ComplementaryProducts {
  with_complementary_products: number;
  total: number;
}

export interface StoreDiscount {
  id: string;
  title: string;
  short_summary: string;
}

/**
 * Requested only inside the fetch functions, so loading this module doesn't ask for the client or
 * its configuration.
 */
const storeOffersClient = singleton(() => {
  const client = createServiceClient({
    baseURL: getConfig().api.ruxo,
    prefix: "upsell/v1/upsell/stores",
    ErrorClass: UpsellApiError,
  });
  return {
    getComplementaryProducts: (websiteUuid: string) =>
      client.get<ComplementaryProducts>(`${pathSegment(websiteUuid)}/complementary-products`),
    listDiscounts: (websiteUuid: string) => client.get<StoreDiscount[]>(`${pathSegment(websiteUuid)}/discounts`),
  };
});

/* Both are edited in the store, so they are read again when the user returns from there. */

export const complementaryProductsQuery = createEntityQuery<ComplementaryProducts>({
  // The middle segment keeps this result apart from the same store's discounts, which have a
  // different shape.
  getKey: (websiteUuid) => ["upsell-api", "complementary-products", websiteUuid],
  fetch: (websiteUuid) => unwrap(storeOffersClient().getComplementaryProducts(websiteUuid)),
  freshness: { staleTime: 0, refetchOnWindowFocus: "always" },
});

/**
 * An `id` from this list is the kind of value that the sales settings take as `discount_id`.
 */
export const storeDiscountsQuery = createEntityQuery<StoreDiscount[]>({
  getKey: (websiteUuid) => ["upsell-api", "discounts", websiteUuid],
  fetch: (websiteUuid) => unwrap(storeOffersClient().listDiscounts(websiteUuid)),
  freshness: { staleTime: 0, refetchOnWindowFocus: "always" },
});
