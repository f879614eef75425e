/*
 * Keeps the open state of the shortcuts guide together with the element that had the focus before
 * it. Both ways of opening, by button and by key, go through `open`, which reports the source and
 * sets the state. Closing clears both values.
 */
import { useCallback, useEffect, useState } from "react";
import { guardShortcutHandler } from "@/foundation/keyboard/guard-shortcut-handler";
import { SHORTCUTS_GUIDE_KEY } from "@/foundation/keyboard/shortcuts";
import { track } from "@/services/analytics/analytics.instance";

/** Whether the shortcuts guide is open. A question mark opens it too, outside text fields and dialogs. */
export function useShortcutsGuide() {
  const [state, setState] = useState<{ isOpen: boolean; returnFocusTo: HTMLElement | null }>({
    isOpen: false,
    returnFocusTo: null,
  });
  const open = useCallback((source: "button" | "shortcut", returnFocusTo: HTMLElement | null) => {
    track().keyboardShortcutsGuideOpened({ source });
    setState({ isOpen: true, returnFocusTo });
  }, []);

  useEffect(() => {
    // The focused element is read at the key press, before the guide opens.
    const openByKey = guardShortcutHandler(() =>
      open("shortcut", document.activeElement instanceof HTMLElement ? document.activeElement : null),
    );
    const handleKey = (event: KeyboardEvent) => {
      // Shift is let through, since many keyboard layouts need it to type a question mark.
      if (event.key === SHORTCUTS_GUIDE_KEY && !event.ctrlKey && !event.metaKey && !event.altKey) openByKey(event);
    };
    document.addEventListener("keydown", handleKey);
    return () => document.removeEventListener("keydown", handleKey);
  }, [open]);

  return { ...state, open, close: () => setState({ isOpen: false, returnFocusTo: null }) };
}
