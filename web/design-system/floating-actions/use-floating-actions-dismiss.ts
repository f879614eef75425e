/*
 * Listens for presses on the document while there is an anchor, and passes over those in the item,
 * the bar, its menu or a toast.
 */
import { type RefObject, useEffect, useEffectEvent } from "react";
import type { FloatingActionsProps } from "./floating-actions.types";
import { isInsideFloatingActions } from "./is-inside-floating-actions";

/** Pressing a toast doesn't dismiss the bar. */
const EXCLUDED = "[data-toasts]";

/** Dismisses the bar on an outside press, unless that is in a dialog above it. */
export function useFloatingActionsDismiss({
  anchor,
  barRef,
  onDismiss,
  onPointerExit,
}: Pick<FloatingActionsProps, "anchor" | "onDismiss" | "onPointerExit"> & { barRef: RefObject<Element | null> }): void {
  // An effect event sees the latest callbacks, so new functions on a render don't make the effect
  // replace its listener.
  const dismiss = useEffectEvent((target: Element) => {
    onDismiss?.();
    onPointerExit?.(target);
  });
  useEffect(() => {
    if (!anchor) return;
    const onPointerDown = ({ target }: PointerEvent) => {
      if (!(target instanceof Element) || anchor.contains(target)) return;
      if (isInsideFloatingActions(barRef.current, target) || target.closest(EXCLUDED)) return;
      const dialog = target.closest('[role="dialog"]');
      // A dialog that also contains the anchor is the item's own surroundings, so a press there
      // still dismisses.
      if (dialog && !dialog.contains(anchor)) return;
      dismiss(target);
    };
    // In the capture phase, a stopPropagation further down the page can't hide the press.
    document.addEventListener("pointerdown", onPointerDown, true);
    return () => document.removeEventListener("pointerdown", onPointerDown, true);
  }, [anchor, barRef]);
}
