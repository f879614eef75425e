import { useState } from "react";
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

  function handleAnimationEnd(): void {
    setEnterDirection(slideDirection);
    setSlideDirection(undefined);
    if (!slideDirection) return;
    const next = (currentMetricIndex + (slideDirection === "right" ? 1 : count - 1)) % count;
    setIndex(next);
    const metric = metricOrder[next];
    if (metric) onMetricCommit(metric);
  }

  return {
    currentMetricIndex,
    currentMetricType: metricOrder[currentMetricIndex] ?? "revenue",
    slideDirection,
    enterDirection,
    handlePrev: () => !isSliding && setSlideDirection("left"),
    handleNext: () => !isSliding && setSlideDirection("right"),
    handleAnimationEnd,
  };
}
