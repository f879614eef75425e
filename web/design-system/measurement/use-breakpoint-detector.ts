import { type RefObject, useCallback, useReducer, useRef } from "react";
import { flushSync } from "react-dom";
import { useLatest } from "@/foundation/react/use-latest";
import { sharedResizeObserver } from "../floating/shared-resize-observer";

type SizeType = "min" | "medium" | "large" | "max";
type Threshold = number | readonly [min: number, medium: number, large: number];

export function classifySize(
  size: number | null,
  threshold: Threshold | undefined,
): { isDetected: boolean; type: SizeType } {
  if (size === null || threshold === undefined) return { isDetected: false, type: "max" };
  if (typeof threshold === "number") return { isDetected: size < threshold, type: "max" };
  const [min, medium, large] = threshold;
  if (size < min) return { isDetected: true, type: "min" };
  if (size <= medium) return { isDetected: false, type: "medium" };
  return { isDetected: false, type: size <= large ? "large" : "max" };
}

interface Thresholds {
  width?: Threshold;
  height?: Threshold;
}

export interface Size {
  width: number;
  height: number;
}

function classifyBoth(size: Size | null, { width, height }: Thresholds) {
  const byWidth = classifySize(size?.width ?? null, width);
  const byHeight = classifySize(size?.height ?? null, height);
  return {
    isWidthBreakpointDetected: byWidth.isDetected,
    isHeightBreakpointDetected: byHeight.isDetected,
    widthBreakpointSizeType: byWidth.type,
    heightBreakpointSizeType: byHeight.type,
  };
}

/**
 * Classifies an element's width and height by the given thresholds. Re-renders only when the result changes.
 * `lastSize` carries the size over to the next mount, which then needn't render a wrong layout first.
 */
export function useBreakpointDetector(thresholds: Thresholds, lastSize?: RefObject<Size | null>) {
  const latest = useLatest(thresholds);
  // The exact size is kept beside the state, for thresholds that change later.
  const size = useRef(lastSize?.current ?? null);
  const [, render] = useReducer((count: number) => count + 1, 0);

  const handleResizeRef = useCallback(
    (element: Element | null) =>
      sharedResizeObserver.observe(element, ({ width, height }) => {
        const answer = () => JSON.stringify(classifyBoth(size.current, latest.current));
        const before = answer();
        size.current = { width, height };
        if (lastSize) lastSize.current = size.current;
        // At once, so that the browser never paints the wrong layout.
        if (answer() !== before) flushSync(render);
      }),
    [latest, lastSize],
  );

  return { ...classifyBoth(size.current, thresholds), handleResizeRef };
}
