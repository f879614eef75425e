import { type RefObject, useLayoutEffect } from "react";
import { getTabbable } from "./tabbable";

/** Removed with the focus inside, the element leaves it to the control before it, and Tab goes on from there. */
export function useFocusHandover(elementRef: RefObject<Element | null>): void {
  useLayoutEffect(() => {
    const element = elementRef.current;
    // On unmount, this runs while the element is still in the page.
    return () => {
      if (!element?.contains(document.activeElement)) return;
      const before = getTabbable(document.body).findLast(
        (candidate) => candidate.compareDocumentPosition(element) & Node.DOCUMENT_POSITION_FOLLOWING,
      );
      before?.focus();
    };
  }, [elementRef]);
}
