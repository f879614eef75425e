import { type RefObject, useEffect } from "react";

const TOLERANCE = 2;

/** Takes the links that an element clips out of reach of Tab and the pointer. */
export function useLinkGuard(ref: RefObject<HTMLElement | null>): void {
  // Without dependencies: any render may have changed the text.
  useEffect(() => {
    const element = ref.current;
    if (!element) return;
    let frame = 0;
    function guardLinks() {
      const box = element?.getBoundingClientRect();
      for (const link of element?.querySelectorAll("a") ?? []) {
        const { left, top, right, bottom } = link.getBoundingClientRect();
        const isInside =
          box && Math.max(box.left - left, box.top - top, right - box.right, bottom - box.bottom) <= TOLERANCE;
        link.tabIndex = isInside ? 0 : -1;
        link.style.pointerEvents = isInside ? "" : "none";
      }
    }
    const observer = new ResizeObserver(() => {
      cancelAnimationFrame(frame);
      frame = requestAnimationFrame(guardLinks);
    });
    observer.observe(element);
    return () => {
      observer.disconnect();
      cancelAnimationFrame(frame);
    };
  });
}
