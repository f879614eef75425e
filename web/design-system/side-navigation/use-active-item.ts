import { type RefObject, useEffect, useRef, useState } from "react";
import { useLatest } from "@/foundation/react/use-latest";
import { useAppFrame } from "../app-frame/app-frame-context";
import { usePreferReducedMotions } from "../motion/use-prefer-reduced-motions";

interface ActiveItem {
  ref: RefObject<HTMLElement | null>;
  /** Changes each time the active entry is selected again; initially 0. */
  reselection: number;
}

/** Keeps the active entry of a scrolled list in view, and notices when it is chosen once more. */
export function useActiveItem(active: boolean): ActiveItem {
  const { navigationReselectionTrigger, isNavigationPinned } = useAppFrame();
  const prefersReducedMotion = usePreferReducedMotions();
  const ref = useRef<HTMLElement>(null);
  const [countBefore, setCountBefore] = useState(navigationReselectionTrigger);
  if (!active && countBefore !== navigationReselectionTrigger) setCountBefore(navigationReselectionTrigger);

  const usualBehavior = isNavigationPinned ? "smooth" : "instant";
  const behavior = useLatest<ScrollBehavior>(prefersReducedMotion ? "auto" : usualBehavior);

  // biome-ignore lint/correctness/useExhaustiveDependencies: choosing the entry again brings it back into view
  useEffect(() => {
    const item = ref.current;
    const container = active && item?.closest("[data-scroll-container]");
    if (!container || !item) return;
    // The observer reports positions after layout; measuring here would force an extra one.
    const observer = new IntersectionObserver(
      ([entry]) => {
        observer.disconnect();
        if (!entry?.rootBounds) return;
        const { boundingClientRect: place, rootBounds: view } = entry;
        if (place.top >= view.top && place.bottom <= view.bottom) return;
        item.scrollIntoView({ behavior: behavior.current, block: "nearest", inline: "nearest" });
      },
      { root: container },
    );
    observer.observe(item);
    return () => observer.disconnect();
  }, [active, navigationReselectionTrigger, behavior]);

  return { ref, reselection: active ? navigationReselectionTrigger - countBefore : 0 };
}
