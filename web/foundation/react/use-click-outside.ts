import { type RefObject, useEffect } from "react";
import { useLatest } from "./use-latest";

/** Calls the handler on a press outside the given elements. */
export function useClickOutside(
  elements: readonly RefObject<Element | null>[],
  onClickOutside: (event: PointerEvent) => void,
  enabled = true,
): void {
  const latest = useLatest({ elements, onClickOutside });
  useEffect(() => {
    if (!enabled) return;
    const onPress = (event: PointerEvent) => {
      const path = event.composedPath();
      const isInside = latest.current.elements.some(({ current }) => current && path.includes(current));
      if (!isInside) latest.current.onClickOutside(event);
    };
    document.addEventListener("pointerdown", onPress, true);
    return () => document.removeEventListener("pointerdown", onPress, true);
  }, [latest, enabled]);
}
