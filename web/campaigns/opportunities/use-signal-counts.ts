/*
 * Builds a flat set of counts to go with an event, taken from the shopping counts store at the
 * moment the getter is called.
 */
import { FeatureFlag, featureQuery } from "@/services/flags/features.list";
import { useShoppingCountsStore } from "@/stores/shopping-counts";
import { shoppingOpportunityIds } from "./shopping-opportunities";
import { shoppingSignalKeys } from "./shopping-rules";

type Counts = Record<string, number>;

/**
 * Missing counts become 0, so the payload has the same keys each time. An id `a-b` ends up under
 * `sub_segment_a_b`.
 */
export const buildSignalCountsPayload = (opportunityCounts: Counts, signalCustomerCounts: Counts): Counts =>
  Object.fromEntries([
    ...shoppingSignalKeys.map((key) => [key, signalCustomerCounts[key] ?? 0]),
    ...shoppingOpportunityIds.map((id) => [`sub_segment_${id.replaceAll("-", "_")}`, opportunityCounts[id] ?? 0]),
  ]);

function readSignalCounts(): Counts {
  const { opportunityCounts, signalCustomerCounts } = useShoppingCountsStore.getState();
  return buildSignalCountsPayload(opportunityCounts, signalCustomerCounts);
}

/** The counts are read when an event is sent, so their changes re-render nothing. */
export function useSignalCounts(): { getSignalCounts: () => Counts | null } {
  // Until the flag has loaded it counts as off, and the getter returns null.
  const isEnabled = featureQuery.useQuery(FeatureFlag.RealTimeOpportunities).data ?? false;
  return { getSignalCounts: () => (isEnabled ? readSignalCounts() : null) };
}
