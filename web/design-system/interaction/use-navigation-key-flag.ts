/*
 * Remembers in a ref whether the latest input inside an element was a navigating key, and reports
 * each such key. A pointer press clears the flag. Being a ref, it causes no render, so callers
 * read it when they need it.
 */
import { type RefObject, useEffect, useEffectEvent, useRef } from "react";

/** Whether the last key pressed inside was a navigation key, in which case transitions are skipped. */
export function useNavigationKeyFlag(elementRef: RefObject<HTMLElement | null>, onNavigate: () => void) {
  const isNavigating = useRef(false);
  const reportNavigation = useEffectEvent(onNavigate);
  useEffect(() => {
    const element = elementRef.current;
    // The element must be attached by the time the effect runs; a later one isn't picked up.
    if (!element) return;
    const onPointerDown = () => {
      isNavigating.current = false;
    };
    const onKeyDown = (event: KeyboardEvent) => {
      // Letters and Tab count too: only Enter and Space don't.
      isNavigating.current = event.key !== "Enter" && event.key !== " ";
      if (isNavigating.current) reportNavigation();
    };
    // Capturing sets the flag before handlers on inner elements run.
    element.addEventListener("pointerdown", onPointerDown, true);
    element.addEventListener("keydown", onKeyDown, true);
    return () => {
      element.removeEventListener("pointerdown", onPointerDown, true);
      element.removeEventListener("keydown", onKeyDown, true);
    };
  }, [elementRef]);
  return isNavigating;
}
