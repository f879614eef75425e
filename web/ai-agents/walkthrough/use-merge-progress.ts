import { type RefObject, useEffect, useState } from "react";

/** The look changes back later than it came, so that it doesn't flicker at the threshold. */
const MERGE_FROM = 0.8;
const SPLIT_BELOW = 0.5;

function findScroller(element: Element): Element | null {
  for (let parent = element.parentElement; parent; parent = parent.parentElement) {
    if (/auto|scroll/.test(getComputedStyle(parent).overflowY)) return parent;
  }
  return null;
}

/**
 * Follows how far an element has been scrolled into view: from 0, when its center appears, to 1, when the end of its
 * section does. Writes that to the style property `--merge-progress`.
 */
export function useMergeProgress(ref: RefObject<HTMLElement | null>, isEnabled: boolean): boolean {
  const [isMerged, setIsMerged] = useState(false);
  useEffect(() => {
    const element = ref.current;
    const section = element?.closest("section");
    if (!isEnabled || !element || !section) return;
    const scroller = findScroller(element);

    function update(): void {
      if (!element || !section) return;
      const bottom = scroller?.getBoundingClientRect().bottom ?? innerHeight;
      const { top, height } = element.getBoundingClientRect();
      const center = top + height / 2;
      const distance = Math.max(1, section.getBoundingClientRect().bottom - center);
      const progress = Math.min(1, Math.max(0, (bottom - center) / distance));
      element.style.setProperty("--merge-progress", String(progress));
      setIsMerged((wasMerged) => progress >= (wasMerged ? SPLIT_BELOW : MERGE_FROM));
    }

    update();
    const target = scroller ?? window;
    target.addEventListener("scroll", update, { passive: true });
    window.addEventListener("resize", update, { passive: true });
    return () => {
      target.removeEventListener("scroll", update);
      window.removeEventListener("resize", update);
    };
  }, [ref, isEnabled]);
  return isMerged;
}
