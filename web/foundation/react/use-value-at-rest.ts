import { useEffect, useReducer, useRef } from "react";

/** How long the pointer has to be still before nobody seems to be aiming at anything. */
const PAUSE = 400;

/** For the rows of a live list. */
export const ROWS = "[data-row], tbody tr";

/**
 * The newest value that came while the pointer rested, so that what it adds, removes or reorders doesn't move a control
 * that somebody is about to press. A press ends the aiming: what it changes shows at once.
 *
 * @param target A selector of what has to keep its place; by default, that is the whole page.
 */
export function useValueAtRest<T>(value: T, target = "*"): T {
  const shown = useRef(value);
  const aimsUntil = useRef(0);
  const [, render] = useReducer((count: number) => count + 1, 0);
  if (aimsUntil.current <= performance.now()) shown.current = value;
  const isWaiting = shown.current !== value;

  useEffect(() => {
    function followPointer({ type, target: element }: Event): void {
      const isAiming = type !== "click" && element instanceof Element && element.closest(target) !== null;
      aimsUntil.current = isAiming ? performance.now() + PAUSE : 0;
    }
    const listeners = new AbortController();
    for (const type of ["pointermove", "pointerdown", "click"])
      addEventListener(type, followPointer, { capture: true, passive: true, signal: listeners.signal });
    return () => listeners.abort();
  }, [target]);

  useEffect(() => {
    if (!isWaiting) return;
    let timer: ReturnType<typeof setTimeout>;
    function showAtRest(): void {
      const wait = aimsUntil.current - performance.now();
      if (wait > 0) timer = setTimeout(showAtRest, wait);
      else render();
    }
    showAtRest();
    return () => clearTimeout(timer);
  }, [isWaiting]);

  return shown.current;
}
