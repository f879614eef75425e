import { useCallback } from "react";
import { useChatScrollContext } from "../../elements/chat-scroll-context";

/**
 * Returns a ref for a part of the header that hangs over the list, below its first `coveredHeight` pixels. The list
 * leaves that much room above its first message. Only its expanded height counts: room that shrank as the header
 * collapses on scroll would scroll the list back, and expand the header again.
 */
export function useReportOverhang(coveredHeight: number) {
  const {
    dynamicIslandAbsoluteTopSource: overhang,
    isAgentBarExpandedSource,
    isCollapseOnScrollLocked,
  } = useChatScrollContext();
  return useCallback(
    (element: HTMLElement | null) => {
      if (!element) return;
      let frame = 0;
      const observer = new ResizeObserver(() => {
        if (!isAgentBarExpandedSource.get() || isCollapseOnScrollLocked.get()) return;
        cancelAnimationFrame(frame);
        frame = requestAnimationFrame(() => overhang.next(Math.max(0, element.offsetHeight - coveredHeight)));
      });
      observer.observe(element);
      return () => {
        observer.disconnect();
        cancelAnimationFrame(frame);
        overhang.next(0);
      };
    },
    [coveredHeight, overhang, isAgentBarExpandedSource, isCollapseOnScrollLocked],
  );
}
