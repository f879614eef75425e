import { type RefObject, useEffect } from "react";
import { isTypingTarget } from "@/foundation/keyboard/guard-shortcut-handler";
import { createFocusBack, takesFocus } from "../focus/focus-return";
import { getTabbable } from "../focus/tabbable";
import type { ShownToast } from "./toasts";

/**
 * Lets the next Tab reach a toast that has just come with a button, which would be gone before the keyboard got through
 * the page to it. From there, Tab leads back to where it was. Whoever is writing goes on to the next field undisturbed.
 */
export function useTabToAction(toasts: readonly ShownToast[], listRef: RefObject<HTMLElement | null>): void {
  useEffect(() => {
    const list = listRef.current;
    const goBack = createFocusBack();
    list?.addEventListener("focusin", goBack);
    return () => list?.removeEventListener("focusin", goBack);
  }, [listRef]);
  const newestId = toasts.findLast(({ action }) => action)?.id;
  useEffect(() => {
    const list = listRef.current;
    if (newestId === undefined || !list) return;
    let origin: Element | null = null;

    function handleKeyDown(event: KeyboardEvent): void {
      if (event.key !== "Tab" || event.defaultPrevented) return;
      const controls = getTabbable(list);
      const focused = document.activeElement;
      if (list?.contains(focused)) {
        const isLeaving = focused === controls.at(event.shiftKey ? 0 : -1);
        if (isLeaving && takesFocus(origin)) event.preventDefault();
      } else if (!origin && !event.shiftKey && !isTypingTarget(focused)) {
        origin = focused;
        if (takesFocus(controls[0])) event.preventDefault();
      }
    }

    document.addEventListener("keydown", handleKeyDown);
    return () => document.removeEventListener("keydown", handleKeyDown);
  }, [newestId, listRef]);
}
