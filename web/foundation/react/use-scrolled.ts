/*
 * Tracks whether an element has reached a scroll offset, with one check at the start and throttled
 * ones while it scrolls. Without an element, the effect does nothing until `ref` or `offset`
 * changes.
 */
import { throttle } from "es-toolkit";
import { type RefObject, useEffect, useState } from "react";

const THROTTLE_MS = 30;

/** Whether the element is scrolled down by at least `offset` pixels. */
export function useScrolled(ref: RefObject<HTMLElement | null>, offset = 0): { scrolled: boolean } {
  const [scrolled, setScrolled] = useState(false);
  useEffect(() => {
    const element = ref.current;
    if (!element) return;
    const check = () => setScrolled(element.scrollTop >= offset);
    const onScroll = throttle(check, THROTTLE_MS);
    check();
    element.addEventListener("scroll", onScroll, { passive: true });
    return () => {
      element.removeEventListener("scroll", onScroll);
      // Drops a trailing check that may still be pending.
      onScroll.cancel();
    };
  }, [ref, offset]);
  return { scrolled };
}
