/*
 * Copies the opportunity and signal counts of the current customers into a shared store whenever
 * they change, and renders nothing.
 */
import { useEffect } from "react";
import { useCustomersWithShoppingSignals } from "@/campaigns/opportunities/use-customers-with-shopping-signals";
import { useShoppingCountsStore } from "@/stores/shopping-counts";

/** Keeps the counts that analytics events carry current. */
export function ShoppingCountsSync() {
  const { opportunityCounts, signalCounts } = useCustomersWithShoppingSignals({ enabled: true });
  useEffect(() => {
    const { setOpportunityCounts, setSignalCustomerCounts } = useShoppingCountsStore.getState();
    // The counts arrive as a map, and the store takes them as a plain object.
    setOpportunityCounts(Object.fromEntries(opportunityCounts));
    setSignalCustomerCounts(signalCounts);
  }, [opportunityCounts, signalCounts]);
  return null;
}
