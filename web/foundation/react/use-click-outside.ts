/*
 * Listens on the document while enabled, and compares the path of each press with the current
 * elements; an empty ref counts as outside.
 */
import { type RefObject, useEffect, useEffectEvent } from "react";

/** Calls the handler on a press outside the given elements. */
export function useClickOutside(
  elements: readonly RefObject<Element | null>[],
  onClickOutside: (event: PointerEvent) => void,
  enabled = true,
): void {
  // Reads the latest elements and handler, so new ones on each render don't renew the listener.
  const checkPress = useEffectEvent((event: PointerEvent) => {
    const path = event.composedPath();
    const isInside = elements.some(({ current }) => current && path.includes(current));
    if (!isInside) onClickOutside(event);
  });
  useEffect(() => {
    if (!enabled) return;
    const onPress = (event: PointerEvent) => checkPress(event);
    // Capturing, so an element that stops the event's propagation can't hide the press.
    document.addEventListener("pointerdown", onPress, true);
    return () => document.removeEventListener("pointerdown", onPress, true);
  }, [enabled]);
}
