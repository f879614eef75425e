/*
 * Sends two analytics events for the counter, each after a delay of its own: one when the metric
 * on show changes, one when the pointer stays. The effect starts the first by watching the index;
 * the returned mouse handlers start and cancel the second, and also keep the hover flag that the
 * caller gets back.
 */
import { useEffect, useRef, useState } from "react";
import { useDebouncedCallback } from "@/foundation/react/use-debounced-callback";
import { track } from "@/services/analytics/analytics.instance";
import { getEmptyStateName, getEmptyStateVariant, type Integrations } from "./empty-states";
import type { MetricType } from "./metrics";

const SWAP_DELAY = 1000;
const HOVER_DELAY = 500;

interface AnalyticsOptions {
  currentMetricIndex: number;
  currentMetricType: MetricType;
  currentMainValue: number;
  integrations: Integrations;
}

/** Records which metric the user settles on, and where the pointer rests rather than passes. */
export function useWinsCounterAnalytics(options: AnalyticsOptions) {
  const { currentMetricIndex, currentMetricType, currentMainValue, integrations } = options;
  const [isCounterHover, setIsHover] = useState(false);
  const recordSwap = useDebouncedCallback(
    () => track().winsCounterMetricSwapped({ wins_counter_metric: currentMetricType }),
    SWAP_DELAY,
  );
  const recordHover = useDebouncedCallback(() => {
    const variant = getEmptyStateVariant(currentMetricType, currentMainValue, integrations);
    track().winsCounterHovered({
      wins_counter_metric: currentMetricType,
      wins_counter_empty_state: getEmptyStateName(currentMetricType, variant),
    });
  }, HOVER_DELAY);

  // Starts at the index of the first render, so mounting records no swap. A rerun of the effect
  // with the same index, as when recordSwap changes identity, returns early too.
  const recordedIndex = useRef(currentMetricIndex);
  useEffect(() => {
    if (recordedIndex.current === currentMetricIndex) return;
    recordedIndex.current = currentMetricIndex;
    recordSwap();
  }, [currentMetricIndex, recordSwap]);

  function handleCounterMouseEnter(): void {
    setIsHover(true);
    recordHover();
  }
  function handleCounterMouseLeave(): void {
    setIsHover(false);
    // Drops the pending event: a pointer that leaves after 200 ms, within the 500 of HOVER_DELAY,
    // records nothing.
    recordHover.cancel();
  }
  return { isCounterHover, handleCounterMouseEnter, handleCounterMouseLeave };
}
