import { useCallback, useRef, useState } from "react";
import { createFrameBatch } from "@/foundation/async/frame-batch";
import { isScrolledToTop } from "@/foundation/react/is-scrolled-to-top";
import { sharedResizeObserver } from "../floating/shared-resize-observer";

/** Positions can end on half pixels. */
const ROUNDING = 0.5;

/** Which edges of a scroll container have more content beyond them. */
export function useScrollFade() {
  const container = useRef<HTMLElement | null>(null);
  const [isTopFade, setIsTopFade] = useState(false);
  const [isBottomFade, setIsBottomFade] = useState(false);

  const onScroll = useCallback(() => {
    if (!container.current) return;
    const { scrollTop, clientHeight, scrollHeight } = container.current;
    setIsTopFade(!isScrolledToTop(container.current));
    setIsBottomFade(scrollTop + clientHeight < scrollHeight - ROUNDING);
  }, []);

  const ref = useCallback(
    (element: HTMLElement | null) => {
      container.current = element;
      if (!element) return;
      // The observer reports the first size as well, when the page has been laid out anyway.
      const unsubscribe = sharedResizeObserver.observe(element, onScroll);
      const update = createFrameBatch(onScroll);
      const contents = new MutationObserver(update.request);
      contents.observe(element, { childList: true, subtree: true });
      return () => {
        unsubscribe();
        contents.disconnect();
        update.cancel();
        container.current = null;
        setIsTopFade(false);
        setIsBottomFade(false);
      };
    },
    [onScroll],
  );
  return { ref, isTopFade, isBottomFade, onScroll };
}
