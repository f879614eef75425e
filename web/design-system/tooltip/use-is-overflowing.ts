import { type RefObject, useEffect, useState } from "react";
import { sharedResizeObserver } from "../floating/shared-resize-observer";

/** Whether an element's content overflows its box. Re-checks when the box or `content` changes. */
export function useIsOverflowing(ref: RefObject<HTMLElement | null>, content?: unknown): boolean {
  const [isOverflowing, setIsOverflowing] = useState(false);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new content can overflow a box that stays as it is.
  useEffect(() => {
    const element = ref.current;
    // The observer reports once by itself, when the page is laid out anyway.
    return sharedResizeObserver.observe(element, () => {
      if (!element) return;
      setIsOverflowing(element.scrollHeight > element.offsetHeight || element.scrollWidth > element.offsetWidth);
    });
  }, [ref, content]);
  return isOverflowing;
}
