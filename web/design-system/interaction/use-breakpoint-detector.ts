/*
 * Watches an element's size and sorts its width and height against thresholds, each on its own.
 * Attaching handleResizeRef starts the observation, whose sizes go into state; the answers are
 * derived from that state on each render.
 */
import { useCallback, useState } from "react";
import { sharedResizeObserver } from "../floating/shared-resize-observer";

type SizeType = "min" | "medium" | "large" | "max";
/**
 * A single number only tells whether the size is below it. With three, the numbers must ascend, as
 * they are compared in turn.
 */
type Threshold = number | readonly [min: number, medium: number, large: number];

function classify(size: number | null, threshold: Threshold | undefined): { isDetected: boolean; type: SizeType } {
  // Before the first measurement, or without a threshold, the element counts as wide enough.
  if (size === null || threshold === undefined) return { isDetected: false, type: "max" };
  if (typeof threshold === "number") return { isDetected: size < threshold, type: "max" };
  // With [300, 600, 900], 299 is "min" and detected, 300 and 600 are "medium", 900 is "large" and
  // 901 is "max".
  const [min, medium, large] = threshold;
  if (size < min) return { isDetected: true, type: "min" };
  if (size <= medium) return { isDetected: false, type: "medium" };
  return { isDetected: false, type: size <= large ? "large" : "max" };
}

/** Says how narrow and how low an element is, by the thresholds given. Renders only when an answer changes. */
export function useBreakpointDetector({ width, height }: { width?: Threshold; height?: Threshold }) {
  const [size, setSize] = useState<{ width: number; height: number } | null>(null);
  // The callback must stay the same between renders, or React would detach and attach it again
  // each time.
  const handleResizeRef = useCallback(
    (element: Element | null) =>
      sharedResizeObserver.observe(element, (content) => setSize({ width: content.width, height: content.height })),
    [],
  );
  const byWidth = classify(size?.width ?? null, width);
  const byHeight = classify(size?.height ?? null, height);
  return {
    isWidthBreakpointDetected: byWidth.isDetected,
    isHeightBreakpointDetected: byHeight.isDetected,
    widthBreakpointSizeType: byWidth.type,
    heightBreakpointSizeType: byHeight.type,
    handleResizeRef,
  };
}
