import { once } from "es-toolkit";
import { useEffect, useEffectEvent, useReducer, useRef } from "react";

/** How long the pointer has to be still before nobody seems to be about to press what it points at. */
const ABOUT_TO_PRESS = 400;

/** How often to look whether a change may show. */
const STEP = 100;

/** The page's pointer. After a click it points at nothing until it moves on. */
export const pointer = {
  element: null as Element | null,
  isPressing: false,
  movedAt: Number.NEGATIVE_INFINITY,
  clickedAt: Number.NEGATIVE_INFINITY,
  /** The last click or key press. */
  pressedAt: Number.NEGATIVE_INFINITY,
};

const followPointer = once(() => {
  const options = { capture: true, passive: true };
  function move({ target, buttons }: PointerEvent): void {
    pointer.element = target instanceof Element ? target : null;
    pointer.isPressing = buttons > 0;
    pointer.movedAt = performance.now();
  }
  for (const type of ["pointermove", "pointerdown", "pointerup", "pointercancel"] as const)
    addEventListener(type, move, options);
  addEventListener("keydown", () => (pointer.pressedAt = performance.now()), options);
  function click(): void {
    const now = performance.now();
    Object.assign(pointer, { element: null, isPressing: false, clickedAt: now, pressedAt: now });
  }
  addEventListener("click", click, options);
});

interface RestOptions<T> {
  /** A selector of what has to keep its place; by default, that is the whole page. */
  target?: string;
  /** For what somebody who keeps moving the pointer has to learn all the same, in milliseconds. */
  longestWait?: number;
  /** Whether somebody still reads what is shown, although the newest value has waited for that many milliseconds. */
  isRead?: (waited: number) => boolean;
  /** Whether the newest value leaves everything in its place, and needn't wait. */
  isInPlace?: (shown: T, newest: T) => boolean;
}

/**
 * The newest value that came while the pointer rested, so that what it adds, removes or reorders doesn't move a control
 * that somebody is about to press. A press ends the aiming: what it changes shows at once.
 */
export function useValueAtRest<T>(
  value: T,
  { target = "*", longestWait = Number.POSITIVE_INFINITY, isRead, isInPlace }: RestOptions<T> = {},
): T {
  const shown = useRef(value);
  const waited = useRef(0);
  const [, render] = useReducer((count: number) => count + 1, 0);
  function canMove(): boolean {
    if (waited.current >= longestWait) return true;
    const isAiming = pointer.isPressing || performance.now() - pointer.movedAt < ABOUT_TO_PRESS;
    return !(isAiming && pointer.element?.closest(target)) && !isRead?.(waited.current);
  }
  if (shown.current !== value && (isInPlace?.(shown.current, value) || canMove())) shown.current = value;
  const isWaiting = shown.current !== value;

  useEffect(followPointer, []);
  const showAtRest = useEffectEvent(() => canMove() && render());
  useEffect(() => {
    if (!isWaiting) return;
    const start = performance.now();
    const timer = setInterval(() => {
      waited.current = performance.now() - start;
      showAtRest();
    }, STEP);
    return () => {
      clearInterval(timer);
      waited.current = 0;
    };
  }, [isWaiting]);

  return shown.current;
}
