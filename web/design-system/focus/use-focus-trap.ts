import { type RefObject, useEffect, useRef } from "react";
import { useFocusReturn } from "./focus-return";
import { getTabbable, LAYERS } from "./tabbable";

interface FocusTrapOptions {
  /** Gets the focus in the end. By default, that is what had it before. */
  returnFocusTo?: RefObject<HTMLElement | null>;
  initialFocus?: "firstElement";
  /** Each new truthy value moves focus to the first element again. */
  focusTrigger?: unknown;
  /** Turned off, Tab may leave, and only the first focus and its return are managed. */
  keepsTab?: boolean;
}

/** The traps in the page, oldest first. Only the newest one acts. */
const traps: HTMLElement[] = [];

/** Lets Tab go from the last control of the container to its first one, and Shift+Tab back. */
export function keepTabInside(container: HTMLElement, event: KeyboardEvent): void {
  if (event.key !== "Tab") return;
  const focused = document.activeElement;
  const candidates = getTabbable(container);
  const [edge, next] = event.shiftKey ? [candidates[0], candidates.at(-1)] : [candidates.at(-1), candidates[0]];
  if (edge && container.contains(focused) && focused !== container && focused !== edge) return;
  event.preventDefault();
  next?.focus();
}

/** Traps Tab inside an overlay while it is mounted. */
export function useFocusTrap<Container extends HTMLElement = HTMLDivElement>(options: FocusTrapOptions = {}) {
  const { returnFocusTo, initialFocus, focusTrigger = true, keepsTab = true } = options;
  const containerRef = useRef<Container>(null);
  useFocusReturn((before) => [returnFocusTo?.current, ...before]);

  useEffect(() => {
    const container = containerRef.current;
    if (!container) return;
    if (initialFocus) getTabbable(container)[0]?.focus();
    else if (!container.contains(document.activeElement)) {
      container.tabIndex = -1;
      container.focus({ preventScroll: true });
    }
    if (!keepsTab) return;
    function handleKey(event: KeyboardEvent): void {
      // A dialog or menu that was opened above the trap manages its own focus.
      const layer = document.activeElement?.closest(LAYERS);
      const isAbove = layer && !layer.contains(container) && !container?.contains(layer);
      if (container && container === traps.at(-1) && !isAbove) keepTabInside(container, event);
    }
    traps.push(container);
    document.addEventListener("keydown", handleKey, true);
    return () => {
      traps.splice(traps.indexOf(container), 1);
      document.removeEventListener("keydown", handleKey, true);
    };
  }, [initialFocus, keepsTab]);

  useEffect(() => {
    if (focusTrigger && initialFocus) getTabbable(containerRef.current)[0]?.focus();
  }, [focusTrigger, initialFocus]);
  return { containerRef };
}
