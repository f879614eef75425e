import { type RefObject, useEffect, useState } from "react";
import { flushSync } from "react-dom";

interface AnimationOptions {
  isVisible: boolean;
  elementRef: RefObject<HTMLElement | null>;
  /** Re-syncs with `isVisible` when the page wakes from sleep. */
  includeSleepWakeScenario?: boolean;
  animationDuration?: number;
  /** The delay before the element appears, in milliseconds. */
  effectDelay?: number;
}

/** Keeps an element mounted for the duration of its enter and exit transitions. */
export function useAnimations({
  isVisible,
  elementRef,
  includeSleepWakeScenario = false,
  animationDuration = 300,
  effectDelay = 0,
}: AnimationOptions) {
  const [shouldBeVisible, setShouldBeVisible] = useState(isVisible);
  const [isMounted, setIsMounted] = useState(isVisible);
  const [isOpen, setIsOpen] = useState(isVisible);

  useEffect(() => setShouldBeVisible(isVisible), [isVisible]);

  useEffect(() => {
    if (!includeSleepWakeScenario) return;
    const onWake = () => document.visibilityState === "visible" && setShouldBeVisible(isVisible);
    document.addEventListener("visibilitychange", onWake);
    return () => document.removeEventListener("visibilitychange", onWake);
  }, [includeSleepWakeScenario, isVisible]);

  useEffect(() => {
    if (shouldBeVisible) {
      let frame = 0;
      let isOver = false;
      const timer = setTimeout(() => {
        flushSync(() => setIsMounted(true));
        // Rendering may have triggered a request to hide it again.
        if (isOver) return;
        frame = requestAnimationFrame(() => {
          // Force a reflow with the closed styles, or there is nothing to transition from.
          void elementRef.current?.offsetHeight;
          setIsOpen(true);
        });
      }, effectDelay);
      return () => {
        isOver = true;
        clearTimeout(timer);
        cancelAnimationFrame(frame);
      };
    }
    setIsOpen(false);
    const element = elementRef.current;
    const leave = () => setIsMounted(false);
    const timer = setTimeout(leave, animationDuration);
    element?.addEventListener("transitionend", leave, { once: true });
    return () => {
      clearTimeout(timer);
      element?.removeEventListener("transitionend", leave);
    };
  }, [shouldBeVisible, elementRef, animationDuration, effectDelay]);

  return { isOpen, isMounted, setShouldBeVisible };
}
