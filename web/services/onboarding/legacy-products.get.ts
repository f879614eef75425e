/*
 * Offers the legacy products in two forms: a strict one that passes a failed request on as an
 * error, and one that puts an empty list in its place. Both call the same endpoint, but each has
 * its own cache key.
 */
import { queryOptions, useQuery, useSuspenseQuery } from "@tanstack/react-query";
import { unwrap } from "@/foundation/http/api-client";
import { FRESHNESS } from "@/foundation/query/freshness";
import { queryClient } from "@/foundation/query/query-client.instance";
import { legacyProductsKeys } from "./legacy-products.keys";
import { onboardingClient } from "./onboarding.instance";
import type { LegacyProducts } from "./onboarding.types";

const strictQuery = queryOptions({
  ...FRESHNESS.fixed,
  queryKey: legacyProductsKeys.get,
  queryFn: () => unwrap(onboardingClient().getLegacyProducts()),
});

/**
 * With a shared key, an empty list that stands for a failure could reach the strict callers as a
 * real answer.
 */
const orEmptyQuery = queryOptions({
  ...FRESHNESS.fixed,
  queryKey: legacyProductsKeys.getOrEmpty,
  queryFn: async (): Promise<LegacyProducts> =>
    (await onboardingClient().getLegacyProducts()).result ?? { legacy_products: [] },
});

export const ensureLegacyProducts = () => queryClient().fetchQuery(strictQuery);
/** A failed request counts as a workspace that was never moved. */
export const ensureLegacyProductsOrEmpty = () => queryClient().fetchQuery(orEmptyQuery);
export const useLegacyProductsOrEmpty = () => useQuery(orEmptyQuery);
export const useSuspenseLegacyProductsOrEmpty = () => useSuspenseQuery(orEmptyQuery);
