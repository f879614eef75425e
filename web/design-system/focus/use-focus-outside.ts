/*
 * Listens for focus arriving anywhere in the document and calls the handler when none of the given
 * elements contains it.
 */
import { type RefObject, useEffect, useEffectEvent } from "react";

interface FocusOutsideOptions {
  elementRef: readonly RefObject<Element | null>[];
  onFocusOutside: () => void;
}

/** Calls the handler whenever focus moves outside all of the elements. */
export function useFocusOutside({ elementRef, onFocusOutside }: FocusOutsideOptions): void {
  const checkFocus = useEffectEvent(() => {
    const focused = document.activeElement;
    // A ref that is still null contains nothing, so it doesn't hold the handler back.
    if (focused && !elementRef.some(({ current }) => current?.contains(focused))) onFocusOutside();
  });
  useEffect(() => {
    const onFocus = () => checkFocus();
    document.addEventListener("focusin", onFocus);
    return () => document.removeEventListener("focusin", onFocus);
  }, []);
}
