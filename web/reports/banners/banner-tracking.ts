/*
 * Reports to analytics when a banner appears and what the user does with it.
 */
import { useEffect } from "react";
import { track } from "@/services/analytics/analytics.instance";

/** Sends an analytics event each time the banner appears. */
export function useTrackBannerDisplayed(name: string, isShown: boolean): void {
  // Other renders send nothing; only a new name or a change of `isShown` runs this again.
  useEffect(() => {
    if (isShown) track().reportsBannerDisplayed({ banner_name: name });
  }, [name, isShown]);
}

export const trackBannerAction = (name: string, action: string) =>
  track().reportsBannerAction({ banner_action_name: action, banner_name: name });
