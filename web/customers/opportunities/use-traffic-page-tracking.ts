/*
 * Reports the opening of the traffic page once per mount, and hands the caller a function that
 * reports filter changes. Both events carry the signal counts of the moment they are sent.
 */
import { useEffect, useEffectEvent, useState } from "react";
import { useLocation } from "react-router";
import { useSignalCounts } from "@/campaigns/opportunities/use-signal-counts";
import { useWordpressPluginSource } from "@/routing/search-params/use-wordpress-plugin-source-param";
import { track } from "@/services/analytics/analytics.instance";

/** Gives detection time to count the visitors. */
const PAGE_VIEW_DELAY = 600;

export function useTrafficPageTracking() {
  const { getSignalCounts } = useSignalCounts();
  const { pathname, state } = useLocation();
  // Writing the filters to the URL replaces the navigation state.
  const [referringLocation] = useState<string | undefined>(state?.referring_location);
  const isFromWordpressPlugin = useWordpressPluginSource();
  // An effect event, so the delayed call reads the latest path and counts although the effect runs
  // only on mount.
  const trackPageView = useEffectEvent(() =>
    track().trafficOpened({
      path: pathname,
      referring_location: referringLocation,
      is_from_wordpress_plugin: isFromWordpressPlugin,
      ...getSignalCounts(),
    }),
  );
  useEffect(() => {
    // Leaving within the delay clears the timer, and no view is reported.
    const timer = setTimeout(() => trackPageView(), PAGE_VIEW_DELAY);
    return () => clearTimeout(timer);
  }, []);

  return {
    trackFilterChange(filterTypes: readonly string[], cohorts: readonly string[]): void {
      // Types `["country"]` and cohorts `["a"]` become `["country", "opportunity:a"]`.
      const filters_applied = [...filterTypes, ...cohorts.map((id) => `opportunity:${id}`)];
      track().trafficFilterApplied({ filters_applied, ...getSignalCounts() });
    },
  };
}
