import { type RefObject, useEffect, useRef, useState } from "react";
import { useLatest } from "@/foundation/react/use-latest";
import { useAppFrame } from "../app-frame/app-frame-context";
import { usePreferReducedMotions } from "../interaction/use-prefer-reduced-motions";

interface ActiveItem {
  ref: RefObject<HTMLElement | null>;
  /** Another number each time the active entry is chosen again, 0 until then. */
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
    const container = active && ref.current?.closest("[data-scroll-container]");
    if (!container || !ref.current) return;
    const entry = ref.current.getBoundingClientRect();
    const view = container.getBoundingClientRect();
    if (entry.top >= view.top && entry.bottom <= view.bottom) return;
    ref.current.scrollIntoView({ behavior: behavior.current, block: "nearest", inline: "nearest" });
  }, [active, navigationReselectionTrigger, behavior]);

  return { ref, reselection: active ? navigationReselectionTrigger - countBefore : 0 };
}
