/*
 * Measures the element in a layout effect after each change of mode and animates it from its
 * previous height, provided that the caller attaches the returned ref.
 */
import { type RefObject, useLayoutEffect, useRef } from "react";
import { DurationToken } from "@/design-system/tokens/design-tokens";
import { readMilliseconds } from "@/design-system/tokens/read-milliseconds";

/** Lets the element grow or shrink to its new height when the mode changes. */
export function useMenuHeightAnimation<Element extends HTMLElement>(mode: string): RefObject<Element | null> {
  const ref = useRef<Element>(null);
  const lastHeight = useRef<number | null>(null);
  const running = useRef<Animation | null>(null);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the mode decides the height.
  useLayoutEffect(() => {
    const element = ref.current;
    if (!element) return;
    // Must be read before the cancel below: a running animation still sets the height here, so a
    // quick second change goes on from what is on screen.
    const from = running.current?.playState === "running" ? element.offsetHeight : lastHeight.current;
    running.current?.cancel();
    const to = element.offsetHeight;
    lastHeight.current = to;
    const duration = readMilliseconds(DurationToken.Fast2, element);
    // The first run has no earlier height, so the element appears without an animation.
    if (from === null || from === to || duration === 0) return;
    const easing = getComputedStyle(element).getPropertyValue("--transition-function-expand").trim() || "ease-out";
    running.current = element.animate([{ height: `${from}px` }, { height: `${to}px` }], { duration, easing });
  }, [mode]);
  return ref;
}
