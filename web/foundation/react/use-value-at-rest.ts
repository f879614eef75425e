import { useEffect, useReducer, useRef } from "react";

/** How long the pointer has to be still before nobody seems to be aiming at anything. */
const PAUSE = 400;

/** How long a button may be held down before its press counts as given up. */
const LONG_PRESS = 2000;

/** For the rows of a live list. */
export const ROWS = "[data-row], tbody tr";

/**
 * The newest value that came while the pointer rested, so that what it adds, removes or reorders doesn't move a control
 * that somebody is about to press. A press ends the aiming: what it changes shows at once.
 *
 * @param target A selector of what has to keep its place; by default, that is the whole page.
 * @param longestWait For what somebody who keeps moving the pointer has to learn all the same, in milliseconds.
 */
export function useValueAtRest<T>(value: T, target = "*", longestWait = Number.POSITIVE_INFINITY): T {
  const shown = useRef(value);
  const aimsUntil = useRef(0);
  const [, render] = useReducer((count: number) => count + 1, 0);
  if (aimsUntil.current <= performance.now()) shown.current = value;
  const isWaiting = shown.current !== value;

  useEffect(() => {
    function followPointer({ type, target: element, buttons }: PointerEvent): void {
      const isAiming = type !== "click" && element instanceof Element && element.closest(target) !== null;
      aimsUntil.current = isAiming ? performance.now() + (buttons ? LONG_PRESS : PAUSE) : 0;
    }
    const listeners = new AbortController();
    for (const type of ["pointermove", "pointerdown", "pointerup", "pointercancel", "click"] as const)
      addEventListener(type, followPointer, { capture: true, passive: true, signal: listeners.signal });
    return () => listeners.abort();
  }, [target]);

  useEffect(() => {
    if (!isWaiting) return;
    let timer: ReturnType<typeof setTimeout>;
    const latest = performance.now() + longestWait;
    function showAtRest(): void {
      const wait = Math.min(aimsUntil.current, latest) - performance.now();
      if (wait > 0) {
        // The press may end any moment.
        timer = setTimeout(showAtRest, Math.min(wait, PAUSE));
      } else {
        aimsUntil.current = 0;
        render();
      }
    }
    showAtRest();
    return () => clearTimeout(timer);
  }, [isWaiting, longestWait]);

  return shown.current;
}
