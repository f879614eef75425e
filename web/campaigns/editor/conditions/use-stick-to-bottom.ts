import { useEffect, useRef } from "react";
import { sharedResizeObserver } from "@/design-system/floating/shared-resize-observer";

const NEAR_BOTTOM = 24;

/** Keeps a scroller at its bottom while its content grows, if the user has scrolled there. */
export function useStickToBottom() {
  const scrollerRef = useRef<HTMLDivElement>(null);
  const isStuck = useRef(false);

  useEffect(() => {
    const scroller = scrollerRef.current;
    if (!scroller) return;
    let lastHeight = scroller.scrollHeight;
    const record = () => {
      // A scroll event may arrive after the content has grown again; that isn't the user leaving the bottom.
      if (scroller.scrollHeight !== lastHeight) return;
      isStuck.current = scroller.scrollHeight - scroller.scrollTop - scroller.clientHeight < NEAR_BOTTOM;
    };
    scroller.addEventListener("scroll", record, { passive: true });
    const unobserve = sharedResizeObserver.observe(scroller.firstElementChild, () => {
      lastHeight = scroller.scrollHeight;
      if (isStuck.current) scroller.scrollTop = lastHeight;
    });
    return () => {
      scroller.removeEventListener("scroll", record);
      unobserve();
    };
  }, []);

  function scrollToBottom() {
    isStuck.current = true;
    scrollerRef.current?.scrollTo({ top: scrollerRef.current.scrollHeight });
  }

  return { scrollerRef, scrollToBottom };
}
