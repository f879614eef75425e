/*
 * Builds the client of the onboarding service, whose paths are relative to the prefix. The methods
 * hand on the client's result as it is, so callers decide whether to unwrap it or to read it
 * themselves.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { createServiceClient } from "../auth/create-service-client";
import type { OnboardingConfiguration, ProductTours } from "./onboarding.types";
import { OnboardingApiError } from "./onboarding-api.error";

/** Whether the workspace was migrated from the legacy products. */
export interface LegacyProducts {
  legacy_products: unknown[];
  /** When it was moved. */
  created_at?: string;
}

export const onboardingClient = singleton(() => {
  const client = createServiceClient({
    baseURL: getConfig().api.ruxo,
    prefix: "ruxa-onboarding/api/",
    ErrorClass: OnboardingApiError,
  });
  return {
    getLegacyProducts: () => client.get<LegacyProducts>("legacy-products"),
    getConfiguration: () => client.get<OnboardingConfiguration>("configuration"),
    getTours: () => client.get<ProductTours>("tours"),
    // Posts to the path that getTours reads, and is typed to return the tours as well.
    updateTours: (json: ProductTours) => client.post<ProductTours>("tours", { json }),
  };
});
