import { type RefObject, useEffect, useState } from "react";
import { useLatest } from "@/foundation/react/use-latest";
import { getTabbable } from "./tabbable";

/** The element, then what opened the menu or panel around it, and so on. */
function withOpeners(element: Element | null): Element[] {
  if (!element || element === document.body) return [];
  const layerId = element.closest('[role="menu"], [role="dialog"]')?.id;
  const opener = layerId ? document.querySelector(`[aria-controls="${CSS.escape(layerId)}"]`) : null;
  return [element, ...withOpeners(opener)];
}

/** Focuses the element, or the first control in it. */
function takesFocus(element: Element | null | undefined): boolean {
  if (!(element instanceof HTMLElement) || !element.isConnected) return false;
  element.focus({ preventScroll: true });
  if (document.activeElement !== element) getTabbable(element)[0]?.focus({ preventScroll: true });
  return element.contains(document.activeElement);
}

/** On unmount, returns focus to the control in `target` that had it before, to `target` itself, or to what else had it. */
export function useFocusReturn(target: RefObject<Element | null> | undefined, isEnabled = true): void {
  // A menu closes with the choice that opened the dialog, and its item can't take focus back.
  const [focusedBefore] = useState(() => withOpeners(document.activeElement));
  const latest = useLatest({ target, isEnabled });

  useEffect(
    () => () => {
      // Whatever has taken focus meanwhile keeps it, such as the next dialog.
      const isFocusFree = !document.activeElement || document.activeElement === document.body;
      if (!isFocusFree || !latest.current.isEnabled) return;
      const wanted = latest.current.target?.current;
      const isInside = focusedBefore[0] && wanted?.contains(focusedBefore[0]);
      (isInside ? focusedBefore : [wanted, ...focusedBefore]).some(takesFocus);
    },
    [focusedBefore, latest],
  );
}
