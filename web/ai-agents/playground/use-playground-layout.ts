/*
 * Measures the panes of the playground and tells whether the details panel has room beside the
 * chat or has to lie over it. The refs go out to the caller's elements, a shared resize observer
 * watches them, and a measurement sets the view size of the scenarios and the overlay flag. The
 * first measurement with a width also settles whether the details start expanded, unless the
 * caller asked for them. After that only the returned setter changes it.
 */
import { useLayoutEffect, useRef, useState } from "react";
import type { ViewSizeType } from "@/design-system/app-frame/app-frame-context";
import { sharedResizeObserver } from "@/design-system/floating/shared-resize-observer";
import { useWindowResize } from "@/design-system/measurement/use-window-resize";
import { coversChat, getScenariosViewSize, MAX_NARROW_WIDTH } from "./playground-widths";

/** Where the panes of the playground fit. `showAnswerDetails` opens the details in any case. */
export function usePlaygroundLayout(agentId: string, showAnswerDetails: boolean) {
  const isNarrow = useWindowResize(MAX_NARROW_WIDTH);
  const layoutRef = useRef<HTMLDivElement>(null);
  const scenariosRef = useRef<HTMLElement>(null);
  const detailsRef = useRef<HTMLElement>(null);
  const [isDetailsPanelExpanded, setIsDetailsPanelExpanded] = useState(showAnswerDetails || !isNarrow);
  const [isDetailsPanelOverlay, setIsDetailsPanelOverlay] = useState(false);
  const [scenariosViewSize, setScenariosViewSize] = useState<ViewSizeType>();
  // A ref rather than state, because `measure` reads and sets it between renders. It starts as
  // true with `showAnswerDetails`, so the measurement then leaves the open panel alone.
  const isExpansionDecided = useRef(showAnswerDetails);

  // biome-ignore lint/correctness/useExhaustiveDependencies: another agent's page is measured anew.
  useLayoutEffect(() => {
    const [layout, scenarios, details] = [layoutRef.current, scenariosRef.current, detailsRef.current];
    if (isNarrow || !layout || !scenarios || !details) return;
    function measure(): void {
      // A layout without width, such as one in a hidden parent, must not use up the one automatic
      // decision below.
      if (!layout?.offsetWidth) return;
      setScenariosViewSize(getScenariosViewSize(layout.offsetWidth));
      const isOverlay = coversChat({
        layout: layout.offsetWidth,
        scenarios: scenarios?.offsetWidth ?? 0,
        details: details?.offsetWidth ?? 0,
        gap: Number.parseFloat(getComputedStyle(layout).columnGap) || 0,
      });
      setIsDetailsPanelOverlay(isOverlay);
      if (isExpansionDecided.current) return;
      isExpansionDecided.current = true;
      setIsDetailsPanelExpanded(!isOverlay);
    }
    // The scenarios take their width before anything is decided by it.
    if (layout.offsetWidth) setScenariosViewSize(getScenariosViewSize(layout.offsetWidth));
    const stops = [layout, scenarios, details].map((element) => sharedResizeObserver.observe(element, measure));
    return () => {
      for (const stop of stops) stop();
    };
  }, [isNarrow, agentId]);

  return {
    layoutRef,
    scenariosRef,
    detailsRef,
    isNarrow,
    isDetailsPanelExpanded,
    setIsDetailsPanelExpanded,
    isDetailsPanelOverlay,
    scenariosViewSize,
  };
}
