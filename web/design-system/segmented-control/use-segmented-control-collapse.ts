import { type RefObject, useCallback, useLayoutEffect, useRef, useState } from "react";
import { useLatest } from "@/foundation/react/use-latest";
import { sharedResizeObserver } from "../floating/shared-resize-observer";
import { useFontLoads } from "../measurement/use-font-loads";
import { measureAvailableWidth } from "./measure-available-width";
import type { SegmentedControlButton, SegmentedControlSize } from "./segmented-control.types";

/** Keeps the control from flipping back and forth at the threshold. */
const MARGIN = 4;

/** Whether the segments lack the space to fit side by side. */
export function useSegmentedControlCollapse(
  wrapperRef: RefObject<HTMLElement | null>,
  trackRef: RefObject<HTMLElement | null>,
  buttons: readonly SegmentedControlButton[],
  size: SegmentedControlSize,
): boolean {
  const fontLoads = useFontLoads();
  const signature = JSON.stringify([
    fontLoads,
    size,
    buttons.map(({ id, label, ariaLabel, icon }) => [id, label, ariaLabel, !icon]),
  ]);
  const hasLabels = buttons.some(({ label }) => label);
  const [collapsedFor, setCollapsedFor] = useState<string | null>(null);
  const naturalWidth = useRef(0);
  // New segments render side by side once, to be measured.
  const isCollapsed = hasLabels && collapsedFor === signature;
  const latest = useLatest({ isCollapsed, signature, hasLabels });

  const decide = useCallback(() => {
    const { isCollapsed, signature, hasLabels } = latest.current;
    const trackWidth = trackRef.current?.scrollWidth ?? 0;
    if (trackWidth > 0) naturalWidth.current = trackWidth;
    const available = measureAvailableWidth(wrapperRef.current);
    if (!hasLabels || available === 0 || naturalWidth.current === 0) return;
    const isTooWide = naturalWidth.current > (isCollapsed ? available - MARGIN : available);
    setCollapsedFor(isTooWide ? signature : null);
  }, [wrapperRef, trackRef, latest]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: other segments or another form have other widths.
  useLayoutEffect(decide, [decide, signature, isCollapsed]);
  useLayoutEffect(() => {
    if (hasLabels) return sharedResizeObserver.observe(wrapperRef.current?.parentElement, decide);
  }, [wrapperRef, decide, hasLabels]);
  return isCollapsed;
}
