import { type RefObject, useEffect, useState } from "react";
import { flushSync } from "react-dom";

interface AnimationOptions {
  isVisible: boolean;
  elementRef: RefObject<HTMLElement | null>;
  /** Takes up `isVisible` again when the page comes back after a sleep. */
  includeSleepWakeScenario?: boolean;
  animationDuration?: number;
  /** Milliseconds between the wish to see it and its appearance. */
  effectDelay?: number;
}

/** Keeps an element in the page for as long as its transitions in and out need it. */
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
        // Drawing it may have brought the wish to hide it again.
        if (isOver) return;
        frame = requestAnimationFrame(() => {
          // The closed styles have to count once, or there is nothing to move from.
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
