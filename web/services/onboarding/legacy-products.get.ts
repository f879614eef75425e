import { queryOptions, useSuspenseQuery } from "@tanstack/react-query";
import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { createApiClient, unwrap } from "@/foundation/http/api-client";
import { queryClient } from "@/foundation/query/query-client.instance";
import { authService } from "../auth/auth.instance";
import { OnboardingApiError } from "./onboarding-api.error";

/** Tells whether the workspace was moved over from the older products. */
export interface LegacyProducts {
  legacy_products: unknown[];
  /** When it was moved. */
  created_at?: string;
}

export const onboardingClient = singleton(() => {
  const client = createApiClient({
    baseURL: getConfig().api.ruxo,
    prefix: "ruxa-onboarding/api/",
    getCredentials: () => authService().getAccessToken(),
    ErrorClass: OnboardingApiError,
  });
  return { getLegacyProducts: () => client.get<LegacyProducts>("legacy-products") };
});

const strictQuery = queryOptions({
  queryKey: ["onboarding-legacy-products", "legacy-products"],
  queryFn: () => unwrap(onboardingClient().getLegacyProducts()),
});

const orEmptyQuery = queryOptions({
  queryKey: ["onboarding-legacy-products", "legacy-products-or-empty"],
  queryFn: async (): Promise<LegacyProducts> =>
    (await onboardingClient().getLegacyProducts()).result ?? { legacy_products: [] },
});

export const ensureLegacyProducts = () => queryClient().fetchQuery(strictQuery);
/** A failed request counts as a workspace that was never moved. */
export const ensureLegacyProductsOrEmpty = () => queryClient().fetchQuery(orEmptyQuery);
export const useSuspenseLegacyProductsOrEmpty = () => useSuspenseQuery(orEmptyQuery);
