import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { createServiceClient } from "../auth/create-service-client";
import { OnboardingApiError } from "./onboarding-api.error";

/** Whether the workspace was migrated from the legacy products. */
export interface LegacyProducts {
  legacy_products: unknown[];
  /** When it was moved. */
  created_at?: string;
}

export interface OnboardingConfiguration {
  /** The owner's first goal. Absent counts as `sales`. */
  intent?: "sales" | "leads" | "support";
  channels?: Record<string, boolean>;
}

export const onboardingClient = singleton(() => {
  const client = createServiceClient({
    baseURL: getConfig().api.ruxo,
    prefix: "ruxa-onboarding/api/",
    ErrorClass: OnboardingApiError,
  });
  return {
    getConfiguration: () => client.get<OnboardingConfiguration>("configuration"),
    getLegacyProducts: () => client.get<LegacyProducts>("legacy-products"),
  };
});
