import { type RefObject, useLayoutEffect, useState } from "react";

/** Pixels rendered beyond each edge of the viewport, so that scrolling shows no gap. */
const OVERSCAN = 200;
/** The window moves in steps of this many pixels, so that most scroll events cause no render. */
const STEP = 64;
/** Assumed until the viewport has been measured. */
const FIRST_HEIGHT = 640;

function toWindow(scrollTop: number, height: number) {
  return {
    from: Math.floor((scrollTop - OVERSCAN) / STEP) * STEP,
    to: Math.ceil((scrollTop + height + OVERSCAN) / STEP) * STEP,
    scrolledTo: Math.ceil(scrollTop / STEP) * STEP,
  };
}

/** The range of a scroller's content, in pixels, that is worth rendering. Scrolls to `initialTop` on mount. */
export function useScrollWindow(scroller: RefObject<HTMLElement | null>, initialTop: number) {
  const [startTop] = useState(initialTop);
  const [range, setRange] = useState(() => toWindow(startTop, FIRST_HEIGHT));

  useLayoutEffect(() => {
    const element = scroller.current;
    if (!element) return;
    // Setting the position forces a layout, even when it stays at zero.
    if (startTop > 0) element.scrollTop = startTop;
    const measure = () => {
      const next = toWindow(element.scrollTop, element.clientHeight);
      setRange((last) =>
        last.from === next.from && last.to === next.to && last.scrolledTo === next.scrolledTo ? last : next,
      );
    };
    const observer = new ResizeObserver(measure);
    observer.observe(element);
    element.addEventListener("scroll", measure, { passive: true });
    return () => {
      observer.disconnect();
      element.removeEventListener("scroll", measure);
    };
  }, [scroller, startTop]);

  return range;
}
