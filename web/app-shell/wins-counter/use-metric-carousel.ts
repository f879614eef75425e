/*
 * Moves an index through the metrics in two animations. A turn sets slideDirection; when that
 * animation ends, the index moves and enterDirection takes over; the end of the second animation
 * clears it. The component has to report both ends through handleAnimationEnd, as further turns
 * are ignored until then.
 */
import { useState } from "react";
import { prefersReducedMotion } from "@/foundation/react/reduced-motion";
import type { MetricType } from "./metrics";

export type SlideDirection = "left" | "right";

interface CarouselOptions {
  metricOrder: readonly MetricType[];
  onMetricCommit: (metric: MetricType) => void;
}

/** Pages through the metrics: the old one slides out, then the new one slides in. */
export function useMetricCarousel({ metricOrder, onMetricCommit }: CarouselOptions) {
  const [currentMetricIndex, setIndex] = useState(0);
  const [slideDirection, setSlideDirection] = useState<SlideDirection>();
  const [enterDirection, setEnterDirection] = useState<SlideDirection>();
  const isSliding = slideDirection !== undefined || enterDirection !== undefined;
  const count = metricOrder.length;

  function show(direction: SlideDirection): void {
    // Adding count - 1 steps back without going negative: of 4 metrics, left from 0 gives 3 % 4 =
    // 3, and right from 3 gives 4 % 4 = 0.
    const next = (currentMetricIndex + (direction === "right" ? 1 : count - 1)) % count;
    setIndex(next);
    const metric = metricOrder[next];
    if (metric) onMetricCommit(metric);
  }

  function turn(direction: SlideDirection): void {
    if (isSliding) return;
    // Browsers don't always report the end of an animation that takes no time.
    if (prefersReducedMotion()) show(direction);
    else setSlideDirection(direction);
  }

  function handleAnimationEnd(): void {
    // On the second call slideDirection is already undefined, so this line ends the entrance and
    // the index stays.
    setEnterDirection(slideDirection);
    setSlideDirection(undefined);
    if (slideDirection) show(slideDirection);
  }

  return {
    currentMetricIndex,
    currentMetricType: metricOrder[currentMetricIndex] ?? "revenue",
    slideDirection,
    enterDirection,
    handlePrev: () => turn("left"),
    handleNext: () => turn("right"),
    handleAnimationEnd,
  };
}
