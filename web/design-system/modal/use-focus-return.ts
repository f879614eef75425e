import { type RefObject, useEffect, useState } from "react";
import { useLatest } from "@/foundation/react/use-latest";
import { getTabbable } from "../focus/tabbable";

/** The element, then what opened the menu or panel around it, and so on. */
function withOpeners(element: Element | null): Element[] {
  if (!element) return [];
  const layerId = element.closest('[role="menu"], [role="dialog"]')?.id;
  const opener = layerId ? document.querySelector(`[aria-controls="${CSS.escape(layerId)}"]`) : null;
  return [element, ...withOpeners(opener)];
}

/** On unmount, returns focus to `target` or to the previously focused element. */
export function useFocusReturn(target: RefObject<HTMLElement | null> | undefined): void {
  // A menu closes with the choice that opened the dialog, and its item can't take focus back.
  const [focusedBefore] = useState(() => withOpeners(document.activeElement));
  const latest = useLatest(target);

  useEffect(
    () => () => {
      const wanted = latest.current?.current;
      const element = wanted?.isConnected ? wanted : focusedBefore.find(({ isConnected }) => isConnected);
      // Whatever has taken focus meanwhile keeps it, such as the next dialog.
      const isFocusFree = !document.activeElement || document.activeElement === document.body;
      if (!isFocusFree || !(element instanceof HTMLElement)) return;
      element.focus();
      // A panel's opener can be a wrapper around the button.
      if (document.activeElement !== element) getTabbable(element)[0]?.focus();
    },
    [focusedBefore, latest],
  );
}
