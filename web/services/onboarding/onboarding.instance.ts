/*
 * Builds the client of the onboarding service: a service client bound to a base address, a path
 * prefix and an error class, wrapped in one typed method per request. The query and mutation
 * modules unwrap its results, while recordTour looks at the error in the result itself.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { createServiceClient } from "../auth/create-service-client";
import type { LegacyProducts, OnboardingConfiguration, OnboardingProgress, ProductTours } from "./onboarding.types";
import { OnboardingApiError } from "./onboarding-api.error";

/** An update sends the changed fields and gets the whole record. */
export const onboardingClient = singleton(() => {
  const client = createServiceClient({
    baseURL: getConfig().api.ruxo,
    prefix: "ruxa-onboarding/api/",
    ErrorClass: OnboardingApiError,
  });
  return {
    getLegacyProducts: () => client.get<LegacyProducts>("legacy-products"),
    getConfiguration: () => client.get<OnboardingConfiguration>("configuration"),
    updateConfiguration: (json: Partial<OnboardingConfiguration>) =>
      client.post<OnboardingConfiguration>("configuration", { json, kind: "change" }),
    getProgress: () => client.get<OnboardingProgress>("progress"),
    updateProgress: (json: Partial<OnboardingProgress>) =>
      client.post<OnboardingProgress>("progress", { json, kind: "change" }),
    createSampleChat: () => client.post<{ chat_id: string }>("sample-chat", { json: {} }),
    getTours: () => client.get<ProductTours>("tours"),
    // The argument may hold just the flag that changed, as in recordTour.
    updateTours: (json: ProductTours) => client.post<ProductTours>("tours", { json, kind: "change" }),
  };
});
