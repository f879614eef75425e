/*
 * Creates the client for the account's server-side feature flags, whose single call lists them
 * with untyped values, so callers have to convert each value to a boolean.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { createServiceClient } from "../auth/create-service-client";
import { FeatureControlApiError } from "./feature-control-api.error";

export const featuresClient = singleton(() => {
  const client = createServiceClient({
    baseURL: getConfig().api.ruxo,
    prefix: "feature-control/v1/features/zidevaz",
    ErrorClass: FeatureControlApiError,
  });
  return { list: () => client.get<{ feature_flags: { name: string; value: unknown }[] }>("") };
});
