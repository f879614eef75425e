import { useQuery } from "@tanstack/react-query";
import { unwrap } from "@/foundation/http/api-client";
import { logError } from "@/foundation/observability/log-error";
import { patchQuery } from "@/foundation/query/cache-writes";
import { FRESHNESS } from "@/foundation/query/freshness";
import { queryClient } from "@/foundation/query/query-client.instance";
import { readEntityData } from "@/foundation/query/read-entity-data";
import { onboardingClient } from "./onboarding.instance";
import { onboardingKeys } from "./onboarding.keys";
import type { ProductTours, TourKey, TourState } from "./onboarding.types";

/** Whether the user has completed or skipped a tour; undefined while that is unknown. */
export function useIsTourDone(key: TourKey, { enabled = true } = {}): boolean | undefined {
  const { data } = useQuery({
    queryKey: onboardingKeys.tours,
    ...FRESHNESS.fixed,
    queryFn: () => unwrap(onboardingClient().getTours()),
    enabled,
  });
  return data && Boolean(data.product_tours[key]?.completed || data.product_tours[key]?.skipped);
}

/** The cache changes at once and stays so after a failure, so that the tour doesn't start again on this page. */
export async function recordTour(key: TourKey, flag: keyof TourState): Promise<void> {
  if (readEntityData<ProductTours>(queryClient(), onboardingKeys.tours)?.product_tours[key]?.[flag]) return;
  patchQuery<ProductTours>(onboardingKeys.tours, ({ product_tours: tours }) => ({
    product_tours: { ...tours, [key]: { ...tours[key], [flag]: true } },
  }));
  const { error } = await onboardingClient().updateTours({ product_tours: { [key]: { [flag]: true } } });
  if (error) logError("Failed to record a product tour", error);
}
