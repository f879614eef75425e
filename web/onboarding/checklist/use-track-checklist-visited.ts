import { useLocation, useNavigationType } from "react-router";
import { useMountEffect } from "@/foundation/react/use-mount-effect";
import { track } from "@/services/analytics/analytics.instance";
import { useChecklistEventProperties } from "./model/use-checklist-event-properties";

/** Reports the visit, and where it came from, once for each time the checklist opens. */
export function useTrackChecklistVisited(tabName?: string): void {
  const properties = useChecklistEventProperties();
  const { state } = useLocation();
  const isPageLoad = useNavigationType() === "POP";
  useMountEffect(() => {
    track().onboardingChecklistVisited({
      ...properties,
      referring_location: state?.referring_location ?? (isPageLoad ? "page_load" : "application"),
      ...(tabName && { tab_name: tabName }),
    });
  });
}
