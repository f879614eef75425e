/*
 * Reads the onboarding configuration through one cached query, offered to components as hooks and
 * to other code as plain functions. Updates write their response into the same cache entry.
 */
import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import { onboardingClient } from "./onboarding.instance";
import { onboardingKeys } from "./onboarding.keys";
import type { OnboardingConfiguration } from "./onboarding.types";

/**
 * The merge is shallow: a field in the response replaces the cached one whole, and fields that it
 * lacks stay.
 */
const query = createEntityQuery<OnboardingConfiguration, void>({
  getKey: () => onboardingKeys.configuration,
  fetch: () => unwrap(onboardingClient().getConfiguration()),
  merge: (cached, response) => ({ ...cached, ...response }),
  freshness: "fixed",
});

export const useOnboardingConfiguration = () => query.useQuery();
export const useSuspenseOnboardingConfiguration = () => query.useSuspenseQuery();
export const ensureOnboardingConfiguration = () => query.ensure();
/** What is cached, without a request. */
export const getOnboardingConfigurationData = () => query.read();
export const setOnboardingConfigurationData = (configuration: OnboardingConfiguration) =>
  query.set(undefined, configuration);

/**
 * For "a", { a: true, b: false } gives true, while { a: true, b: true } and an empty map give
 * false.
 */
export function hasSelectedOnlyChannel(channels: Record<string, boolean>, key: string): boolean {
  return (
    channels[key] === true && Object.entries(channels).every(([other, isSelected]) => other === key || !isSelected)
  );
}
