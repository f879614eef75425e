import { type RefObject, useEffect, useRef, useState } from "react";
import { isFocusFree, rememberFocus } from "./focus-return";
import { getTabbable, LAYERS } from "./tabbable";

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
  return Boolean(layer && !layer.contains(trap) && !trap.contains(layer));
}

/** Lets Tab go from the last control of the container to its first one, and Shift+Tab back. */
export function keepTabInside(container: HTMLElement, event: KeyboardEvent): void {
  if (event.key !== "Tab") return;
  const focused = document.activeElement;
  const candidates = getTabbable(container);
  const [edge, next] = event.shiftKey ? [candidates[0], candidates.at(-1)] : [candidates.at(-1), candidates[0]];
  if (candidates.length > 0 && container.contains(focused) && focused !== container && focused !== edge) return;
  event.preventDefault();
  next?.focus();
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
  const [{ origins, giveBack }] = useState(rememberFocus);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the first focus is given once.
  useEffect(() => {
    const container = containerRef.current;
    if (!container) return;
    const tabIndexBefore = container.getAttribute("tabindex");
    if (initialFocus === "firstElement") getTabbable(container)[0]?.focus();
    else if (!container.contains(document.activeElement) || document.activeElement === container) {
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
      if (isFocusFree()) giveBack([resolve(returnTarget.current), ...origins]);
    };
  }, []);

  useEffect(() => {
    if (focusTrigger && initialFocus === "firstElement") getTabbable(containerRef.current)[0]?.focus();
  }, [focusTrigger, initialFocus]);

  return { containerRef };
}
