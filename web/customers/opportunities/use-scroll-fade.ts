/*
 * Measures a scroll container and writes its edge fades as CSS custom properties, without
 * rendering React again. Scrolling and resizing both go through one frame batch.
 */
import { clamp } from "es-toolkit";
import { useEffect, useRef } from "react";
import { sharedResizeObserver } from "@/design-system/floating/shared-resize-observer";
import { createFrameBatch } from "@/foundation/async/frame-batch";

const FADE_WIDTH = 32;

/** Keeps a horizontal scroller's `--fade-left` and `--fade-right` current. `contentKey` changes with its content. */
export function useScrollFade(contentKey: string) {
  const ref = useRef<HTMLDivElement>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: other content has another scroll width.
  useEffect(() => {
    const element = ref.current;
    if (!element) return;
    const setFade = (name: string, pixels: number) =>
      element.style.setProperty(name, `${clamp(pixels, 0, FADE_WIDTH)}px`);
    const update = createFrameBatch(() => {
      const { scrollLeft, scrollWidth, clientWidth } = element;
      setFade("--fade-left", scrollLeft);
      // What is still hidden on the right. With a scroll width of 500, a client width of 300 and a
      // scroll position of 190 this is 10px, while the left fade is capped at 32px.
      setFade("--fade-right", scrollWidth - clientWidth - scrollLeft);
    });
    setFade("--fade-width", FADE_WIDTH);
    // Sets the first values, before any scroll event.
    update.request();
    const unobserve = sharedResizeObserver.observe(element, update.request);
    element.addEventListener("scroll", update.request, { passive: true });
    return () => {
      unobserve();
      update.cancel();
      element.removeEventListener("scroll", update.request);
    };
  }, [contentKey]);
  return ref;
}
