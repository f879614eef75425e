/*
 * Decides what a metric says when it has nothing to show. getEmptyStateVariant picks the variant
 * from the figure and the integrations, and getEmptyStateCopy turns that variant into a headline
 * and perhaps a link. getEmptyStateName gives the same state a name for analytics.
 */
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { getRevenueMarketplaceLink } from "@/services/store-orders/store-links";
import type { MetricType } from "./metrics";

export interface Integrations {
  isStoreConnected: boolean;
  isWidgetInstalled: boolean;
  hasAccessToLegacyProducts: boolean;
}

/** `not-connected` has no source for its figures yet; `no-data` has one that has counted nothing today. */
export type EmptyStateVariant = "not-connected" | "no-data";

export interface EmptyStateCopy {
  headline: string;
  /**
   * Present for `not-connected` only, where there is something to set up.
   */
  cta?: { label: string; href: string };
}

const NOT_CONNECTED: Record<MetricType, string> = {
  revenue: "No sales yet",
  leads: "No leads yet",
  clients: "No customers yet",
  campaigns: "No campaigns shown yet",
};

const NO_DATA: Record<MetricType, string> = {
  revenue: "No sales today so far",
  leads: "No leads today so far",
  clients: "No customers served today so far",
  campaigns: "No campaigns shown today so far",
};

/** None while the metric has something to show. */
export function getEmptyStateVariant(
  metricType: MetricType,
  mainValue: number,
  { isStoreConnected, isWidgetInstalled }: Integrations,
): EmptyStateVariant | undefined {
  if (mainValue > 0) return undefined;
  // Revenue depends on the store, and the other metrics depend on the widget. With a store but no
  // widget, zero revenue is "no-data" and zero leads is "not-connected".
  const isConnected = metricType === "revenue" ? isStoreConnected : isWidgetInstalled;
  return isConnected ? "no-data" : "not-connected";
}

export function getEmptyStateCopy(
  metricType: MetricType,
  variant: EmptyStateVariant,
  { hasAccessToLegacyProducts }: Integrations,
): EmptyStateCopy {
  if (variant === "no-data") return { headline: NO_DATA[metricType] };
  const headline = NOT_CONNECTED[metricType];
  if (metricType !== "revenue") return { headline, cta: { label: "Connect widget", href: SettingsPaths.WEBSITES } };
  // This choice exists for revenue alone; the other metrics have returned by now with the websites
  // page.
  const href = hasAccessToLegacyProducts ? getRevenueMarketplaceLink() : SettingsPaths.WEBSITES;
  return { headline, cta: { label: "Connect your store", href } };
}

/**
 * "revenue" with "not-connected" gives "revenue_not_connected", and no variant gives undefined.
 * replace changes the first hyphen only, which is enough while each variant has just one.
 */
export const getEmptyStateName = (metricType: MetricType, variant: EmptyStateVariant | undefined): string | undefined =>
  variant && `${metricType}_${variant.replace("-", "_")}`;
