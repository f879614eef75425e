import { queryOptions, useQuery } from "@tanstack/react-query";
import { unwrap } from "@/foundation/http/api-client";
import { queryClient } from "@/foundation/query/query-client.instance";
import { onboardingClient } from "./legacy-products.instance";
import { onboardingKeys } from "./onboarding.keys";

const configurationQuery = queryOptions({
  queryKey: onboardingKeys.configuration,
  queryFn: () => unwrap(onboardingClient().getConfiguration()),
});

export const useOnboardingConfiguration = () => useQuery(configurationQuery);
export const ensureOnboardingConfiguration = () => queryClient().fetchQuery(configurationQuery);

export function hasSelectedOnlyChannel(channels: Record<string, boolean>, key: string): boolean {
  return (
    channels[key] === true && Object.entries(channels).every(([other, isSelected]) => other === key || !isSelected)
  );
}
