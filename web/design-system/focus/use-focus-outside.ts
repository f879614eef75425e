import { type RefObject, useEffect } from "react";
import { useLatest } from "@/foundation/react/use-latest";

interface FocusOutsideOptions {
  elementRef: readonly RefObject<Element | null>[];
  onFocusOutside: () => void;
}

/** Calls the handler whenever focus moves outside all of the elements. */
export function useFocusOutside(options: FocusOutsideOptions): void {
  const latest = useLatest(options);
  useEffect(() => {
    const onFocus = () => {
      const { elementRef, onFocusOutside } = latest.current;
      const focused = document.activeElement;
      if (focused && !elementRef.some(({ current }) => current?.contains(focused))) onFocusOutside();
    };
    document.addEventListener("focusin", onFocus);
    return () => document.removeEventListener("focusin", onFocus);
  }, [latest]);
}
