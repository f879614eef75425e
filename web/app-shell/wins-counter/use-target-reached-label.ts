/*
 * Swaps the metric's label for "Target reached" and back. The start comes from the bubble: when it
 * begins to be dismissed and the metric on show has reached its target, the label leaves. From
 * there the ends of the CSS animations move the phase on, except for the hold in the middle, which
 * a timer ends.
 */
import { mapValues } from "es-toolkit";
import { useEffect, useRef, useState } from "react";
import { prefersReducedMotion } from "@/foundation/react/reduced-motion";
import { isTargetReached, type MetricType } from "./metrics";
import type { BubblePhase } from "./use-increment-bubble";

const HOLD_TIME = 3000;

type LabelPhase = "metric-idle" | "metric-exit" | "target-enter" | "target-idle" | "target-exit" | "metric-enter";

/**
 * The two idle phases are left out because no animation ends them: "metric-idle" waits for a
 * bubble and "target-idle" for the timer.
 */
const NEXT_PHASE: Partial<Record<LabelPhase, LabelPhase>> = {
  "metric-exit": "target-enter",
  "target-enter": "target-idle",
  "target-exit": "metric-enter",
  "metric-enter": "metric-idle",
};

type Figures = Record<MetricType, { mainValue: number; target?: number }>;

interface LabelOptions {
  animationPhase: BubblePhase;
  currentMetricType: MetricType;
  metricLabel: string;
  allMetricsData: Figures;
}

/** Puts "Target reached" in the label's place for a moment, once for each time that a metric reaches its target. */
export function useTargetReachedLabel(options: LabelOptions) {
  const { animationPhase, currentMetricType, metricLabel, allMetricsData: figures } = options;
  // One object for the component's lifetime, changed in place because it doesn't affect what is
  // rendered. Metrics that have already reached their target at the start count as celebrated.
  const [celebrated] = useState(() => mapValues(figures, isTargetReached));
  const [phase, setPhase] = useState<LabelPhase>("metric-idle");

  // biome-ignore lint/correctness/useExhaustiveDependencies: another metric starts with its own label.
  useEffect(() => setPhase("metric-idle"), [currentMetricType]);

  const lastBubblePhase = useRef(animationPhase);
  useEffect(() => {
    for (const type of Object.keys(figures) as MetricType[]) {
      // A metric that is below its target again, for example at 8 after the target went from 5 to
      // 10, can be celebrated once more.
      if (!isTargetReached(figures[type])) celebrated[type] = false;
    }
    const isDismissed = animationPhase === "dismissing" && lastBubblePhase.current !== "dismissing";
    // Has to be stored before the return below, or a later run in the same phase would look like a
    // new dismissal.
    lastBubblePhase.current = animationPhase;
    if (!isDismissed || celebrated[currentMetricType] || !isTargetReached(figures[currentMetricType])) return;
    celebrated[currentMetricType] = true;
    // With reduced motion the exit is skipped, since its end might not be reported and the label
    // would be stuck.
    setPhase(prefersReducedMotion() ? "target-idle" : "metric-exit");
  }, [animationPhase, celebrated, currentMetricType, figures]);

  useEffect(() => {
    if (phase !== "target-idle") return;
    const timer = setTimeout(() => setPhase(prefersReducedMotion() ? "metric-idle" : "target-exit"), HOLD_TIME);
    return () => clearTimeout(timer);
  }, [phase]);

  const isTargetLabelPhase = phase.startsWith("target-");
  return {
    labelText: isTargetLabelPhase ? "Target reached" : metricLabel,
    isTargetLabelPhase,
    isLabelExiting: phase.endsWith("-exit"),
    isLabelEntering: phase.endsWith("-enter"),
    // An end that arrives in an idle phase has no next phase and changes nothing.
    handleLabelAnimationEnd: () => setPhase((current) => NEXT_PHASE[current] ?? current),
  };
}
