import { type RefObject, useEffect, useRef, useState } from "react";
import { rememberFocus } from "./focus-memory";
import { isFocusFree } from "./focus-successor";
import { LAYERS } from "./layers";
import { getTabbable } from "./tabbable";

type FocusTarget = HTMLElement | null | undefined | RefObject<HTMLElement | null> | (() => HTMLElement | null);

interface FocusTrapOptions {
  /** Defaults to the previously focused element. */
  returnFocusTo?: FocusTarget;
  initialFocus?: "firstElement";
  /** Each new truthy value moves focus to the first element again. */
  focusTrigger?: unknown;
  /** Turned off, Tab may leave, and only the first focus and its return are managed. */
  keepsTab?: boolean;
}

/** The traps in the page, oldest first. Only the newest one acts. */
const traps: HTMLElement[] = [];

function resolve(target: FocusTarget): HTMLElement | null | undefined {
  if (typeof target === "function") return target();
  return target && "current" in target ? target.current : target;
}

/** A layer opened above the trap manages its own focus. */
function isInLayerAbove(trap: HTMLElement, focused: Element | null): boolean {
  const layer = focused?.closest(LAYERS);
  return layer !== null && layer !== undefined && !layer.contains(trap) && !trap.contains(layer);
}

/** Lets Tab go from the last control of the container to its first one, and Shift+Tab back. */
export function keepTabInside(container: HTMLElement, event: KeyboardEvent): void {
  if (event.key !== "Tab") return;
  const focused = document.activeElement;
  const candidates = getTabbable(container);
  const edge = event.shiftKey ? candidates[0] : candidates.at(-1);
  const isInside = container.contains(focused) && focused !== container;
  if (candidates.length > 0 && isInside && focused !== edge) return;
  event.preventDefault();
  (event.shiftKey ? candidates.at(-1) : candidates[0])?.focus();
}

/** Traps Tab inside an overlay while it is mounted. */
export function useFocusTrap<Container extends HTMLElement = HTMLDivElement>({
  returnFocusTo,
  initialFocus,
  focusTrigger,
  keepsTab = true,
}: FocusTrapOptions = {}) {
  const containerRef = useRef<Container>(null);
  const returnTarget = useRef(returnFocusTo);
  returnTarget.current = returnFocusTo;
  const [{ origins, restoreCaret }] = useState(rememberFocus);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the first focus is given once.
  useEffect(() => {
    const container = containerRef.current;
    if (!container) return;
    const [focusedBefore] = origins;
    const tabIndexBefore = container.getAttribute("tabindex");
    const isFocusInside = container.contains(document.activeElement) && document.activeElement !== container;

    if (initialFocus === "firstElement") getTabbable(container)[0]?.focus();
    else if (!isFocusInside) {
      container.setAttribute("tabindex", "-1");
      container.focus({ preventScroll: true });
    }

    const onKeyDown = (event: KeyboardEvent) => {
      if (container === traps.at(-1) && !isInLayerAbove(container, document.activeElement))
        keepTabInside(container, event);
    };
    if (keepsTab) traps.push(container);
    document.addEventListener("keydown", onKeyDown, true);
    return () => {
      if (keepsTab) traps.splice(traps.indexOf(container), 1);
      document.removeEventListener("keydown", onKeyDown, true);
      if (tabIndexBefore === null) container.removeAttribute("tabindex");
      else container.setAttribute("tabindex", tabIndexBefore);
      // Whatever has taken focus meanwhile keeps it.
      if (!isFocusFree()) return;
      const target = resolve(returnTarget.current) ?? focusedBefore;
      if (target instanceof HTMLElement && target.isConnected)
        target.focus({ preventScroll: target === focusedBefore });
      restoreCaret();
    };
  }, []);

  useEffect(() => {
    if (focusTrigger && initialFocus === "firstElement") getTabbable(containerRef.current)[0]?.focus();
  }, [focusTrigger, initialFocus]);

  return { containerRef };
}
