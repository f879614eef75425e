/*
 * Reads and changes the funnel's filters so that each change through these hooks is also reported
 * to analytics. The path focus builds on the tracked setter and is itself one of the filters, so
 * no separate state has to be kept in step.
 */
import { track } from "@/services/analytics/analytics.instance";
import type { ReportFiltersPatch } from "../../filters/report-filters.types";
import { useVisitorFunnelFilters } from "../../filters/report-filters-hooks";
import { useTrackFiltersApplied } from "../../filters/use-track-filters-applied";
import { ReportName } from "../../report-names";
import { getFunnelStep, isFocusable } from "./funnel-steps";

/** The funnel's filters, with a setter that also sends the analytics event. */
export function useTrackedFunnelFilters() {
  const [filters, setFilters] = useVisitorFunnelFilters();
  const trackFiltersApplied = useTrackFiltersApplied(filters, ReportName.VisitorFunnel);
  function change(patch: ReportFiltersPatch) {
    setFilters(patch);
    trackFiltersApplied(patch);
  }
  return [filters, change] as const;
}

export function useFunnelPathFocus() {
  const [{ funnelPathFocus }, change] = useTrackedFunnelFilters();
  const stored = funnelPathFocus?.value;
  // A stored value that isn't a focusable step counts as no focus.
  const focusedStep = isFocusable(stored) ? stored : undefined;
  const clearFocus = () => change({ funnelPathFocus: undefined });

  function toggleFocus(stepId: string): void {
    if (!isFocusable(stepId)) return;
    // Choosing the focused step again clears it. That sends the filter event alone; the zoom event
    // below is for setting a focus.
    if (stepId === focusedStep) {
      clearFocus();
      return;
    }
    change({ funnelPathFocus: { value: stepId } });
    track().visitorFunnelNodeZoomed({ step_id: stepId });
  }
  return { focusedStep, focusedStepLabel: focusedStep && getFunnelStep(focusedStep).label, toggleFocus, clearFocus };
}
