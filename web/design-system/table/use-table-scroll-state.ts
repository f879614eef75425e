/*
 * Measures how far a table is scrolled and whether its right end can be seen. One `update`
 * function serves every trigger: the first layout, size changes, window resizes and scrolling
 * anywhere in the document. It reports the scroll position as React state but writes the
 * scrollbar's width straight to the container as a CSS variable.
 */
import { getOverflowAncestors } from "@floating-ui/react";
import { isEqual } from "es-toolkit";
import { type RefObject, useLayoutEffect, useState } from "react";
import { sharedResizeObserver } from "../floating/shared-resize-observer";

export interface TableScrollState {
  isScrolledHorizontally: boolean;
  isScrolledVertically: boolean;
  isScrolledToEnd: boolean;
  /** Whether the end of the rows is visible: scrolled into view and not clipped by an ancestor. */
  isTrailingEdgeVisible: boolean;
}

interface TableScrollStateOptions {
  isEnabled: boolean;
  scroller: HTMLElement | null;
  containerRef: RefObject<HTMLElement | null>;
}

const AT_REST: TableScrollState = {
  isScrolledHorizontally: false,
  isScrolledVertically: false,
  isScrolledToEnd: true,
  isTrailingEdgeVisible: true,
};

function isCutOff(scroller: Element, ancestors: Element[]): boolean {
  const box = scroller.getBoundingClientRect();
  // An element without width, such as a hidden one, doesn't count as cut off.
  if (box.width === 0) return false;
  return ancestors.some((ancestor) => {
    const { left } = ancestor.getBoundingClientRect();
    // `clientLeft` and `clientWidth` leave out borders and scrollbars. An ancestor at 0 with a
    // border of 1 and a `clientWidth` of 500 shows 1 to 501, and with the pixel of tolerance a
    // right edge at 502 still fits while 503 doesn't.
    const start = left + ancestor.clientLeft;
    return box.right > start + ancestor.clientWidth + 1 || box.left < start - 1;
  });
}

function measure(scroller: HTMLElement, ancestors: Element[]): TableScrollState {
  const { scrollLeft, scrollTop, clientWidth, scrollWidth } = scroller;
  // Scroll positions can be fractions: 199.5 + 300 rounds up to 500 and so reaches a `scrollWidth`
  // of 500. A table without overflow is at its end from the start.
  const isScrolledToEnd = Math.ceil(scrollLeft + clientWidth) >= scrollWidth;
  return {
    isScrolledHorizontally: scrollLeft > 0,
    isScrolledVertically: scrollTop > 0,
    isScrolledToEnd,
    isTrailingEdgeVisible: isScrolledToEnd && !isCutOff(scroller, ancestors),
  };
}

export function useTableScrollState({ isEnabled, scroller, containerRef }: TableScrollStateOptions): TableScrollState {
  const [state, setState] = useState(AT_REST);

  useLayoutEffect(() => {
    if (!isEnabled || !scroller) return setState(AT_REST);
    // The list of ancestors also holds the window, which has no box to measure.
    const ancestors = getOverflowAncestors(scroller, [], false).filter(
      (ancestor): ancestor is HTMLElement => ancestor instanceof HTMLElement && ancestor !== scroller,
    );
    // No real width is negative, so the first update writes the variable even when the scrollbar
    // takes no space.
    let scrollbarWidth = -1;
    const update = () => {
      const next = measure(scroller, ancestors);
      // Returning the previous object lets React skip the render, which matters because this runs
      // on each scroll event.
      setState((previous) => (isEqual(previous, next) ? previous : next));
      const width = scroller.offsetWidth - scroller.clientWidth;
      if (width === scrollbarWidth) return;
      scrollbarWidth = width;
      containerRef.current?.style.setProperty("--table-scrollbar-width", `${width}px`);
    };
    update();

    // The table is watched too, because it can grow or shrink inside a scroller that keeps its
    // size.
    const watched = [scroller, scroller.querySelector("table"), ...ancestors];
    const stops = watched.map((element) => sharedResizeObserver.observe(element, update));
    // One abort removes both listeners, while the resize observers need their own stops.
    const events = new AbortController();
    const options = { passive: true, signal: events.signal };
    window.addEventListener("resize", update, options);
    // Capturing also catches the table's own scrolling, before new rows render, while measuring is cheap.
    document.addEventListener("scroll", update, { ...options, capture: true });
    return () => {
      events.abort();
      for (const stop of stops) stop();
    };
  }, [isEnabled, scroller, containerRef]);

  return state;
}
