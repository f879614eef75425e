/*
 * Tracks whether a strip can scroll either way and whether it is moving, and returns a function
 * that scrolls it. Scrolling, resizing and added or removed children all lead to the same
 * measurement, whose results are kept as state. When the element goes or changes, that state is
 * reset.
 */
import { useCallback, useEffect, useState } from "react";
import { useDebouncedCallback } from "@/foundation/react/use-debounced-callback";

/** How close to its end a strip counts as fully scrolled. */
const END_TOLERANCE = 10;
const SCROLL_PAUSE = 200;

/** What the scroll buttons of a horizontal strip need to know. */
export function useHorizontalScroll(element: HTMLElement | null, step?: number) {
  const [canScrollLeft, setCanScrollLeft] = useState(false);
  const [canScrollRight, setCanScrollRight] = useState(false);
  const [isScrolling, setIsScrolling] = useState(false);
  const endScrolling = useDebouncedCallback(() => setIsScrolling(false), SCROLL_PAUSE);

  useEffect(() => {
    if (!element) return;
    const update = () => {
      const { scrollLeft, clientWidth, scrollWidth } = element;
      setCanScrollLeft(scrollLeft > 0);
      // With 500 of content in a strip of 300, a scrollLeft of 190 leaves 10, which still counts
      // as more. At 191 only 9 are left, and it doesn't.
      setCanScrollRight(scrollWidth > clientWidth && scrollWidth - scrollLeft - clientWidth >= END_TOLERANCE);
    };
    const onScroll = () => {
      setIsScrolling(true);
      update();
      endScrolling();
    };
    const sizes = new ResizeObserver(update);
    const observe = () => {
      // Starting afresh also lets go of children that were removed.
      sizes.disconnect();
      // Content that grows changes scrollWidth without resizing the strip, so the children are
      // watched too.
      for (const watched of [element, ...element.children]) sizes.observe(watched);
      update();
    };
    const children = new MutationObserver(observe);
    observe();
    children.observe(element, { childList: true });
    element.addEventListener("scroll", onScroll, { passive: true });
    return () => {
      sizes.disconnect();
      children.disconnect();
      element.removeEventListener("scroll", onScroll);
      setCanScrollLeft(false);
      setCanScrollRight(false);
      setIsScrolling(false);
    };
  }, [element, endScrolling]);

  const scroll = useCallback(
    (direction: "left" | "right") => {
      // Without a step, it moves by one visible width.
      const distance = step ?? element?.clientWidth ?? 0;
      element?.scrollBy({ left: direction === "left" ? -distance : distance, behavior: "smooth" });
    },
    [element, step],
  );
  return { canScrollLeft, canScrollRight, isScrolling, scroll };
}
