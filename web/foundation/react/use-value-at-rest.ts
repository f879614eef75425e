import { useEffect, useEffectEvent, useReducer, useRef } from "react";

/** How long the pointer has to be still before nobody seems to be aiming at anything. */
const PAUSE = 400;

/** How long a button may be held down before its press counts as given up. */
const LONG_PRESS = 2000;

/** How soon after a press a change is probably its result, which doesn't wait for a longer pause. */
const RESPONSE_TIME = 2000;

/** A press whose pointer moves farther is a drag, which no click follows. */
const DRAG_DISTANCE = 10;

/** How often to look whether a change may show. */
const STEP = 100;

const MODIFIER_KEYS = ["Shift", "Control", "Alt", "Meta"];

interface RestOptions<T> {
  /** A selector of what has to keep its place; by default, that is the whole page. */
  target?: string;
  /** For what is read before it is pressed: how long the pointer has to be still there, in milliseconds. */
  pause?: number;
  /** For what somebody who keeps moving the pointer has to learn all the same, in milliseconds. */
  longestWait?: number;
  /** Whether something is open that would move with the target, such as its menu. */
  isInUse?: () => boolean;
  /** Whether the newest value leaves everything in its place, and needn't wait. */
  isInPlace?: (shown: T, newest: T) => boolean;
}

/** Returns a function that tells whether somebody seems to be about to press something in the target. */
function useAim(target: string, pause: number): () => boolean {
  const aim = useRef({ at: Number.NEGATIVE_INFINITY, isPressing: false });
  const pressedAt = useRef(Number.NEGATIVE_INFINITY);
  useEffect(() => {
    const listeners = new AbortController();
    const options = { capture: true, passive: true, signal: listeners.signal };
    let start: PointerEvent | undefined;
    function endPress(): void {
      pressedAt.current = performance.now();
      aim.current.at = Number.NEGATIVE_INFINITY;
    }
    function followPointer(event: PointerEvent): void {
      const { type, target: element, buttons } = event;
      if (type === "pointerdown") start = event;
      const isAiming = element instanceof Element && element.closest(target) !== null;
      aim.current = { at: isAiming ? performance.now() : Number.NEGATIVE_INFINITY, isPressing: buttons > 0 };
      const isDrag = start && Math.hypot(event.x - start.x, event.y - start.y) > DRAG_DISTANCE;
      if (type === "pointerup" && isDrag) endPress();
    }
    for (const type of ["pointermove", "pointerdown", "pointerup", "pointercancel"] as const)
      addEventListener(type, followPointer, options);
    addEventListener("click", endPress, options);
    addEventListener("keydown", ({ key }) => MODIFIER_KEYS.includes(key) || endPress(), options);
    return () => listeners.abort();
  }, [target]);
  return () => {
    const now = performance.now();
    const { at, isPressing } = aim.current;
    const needed = now - pressedAt.current < RESPONSE_TIME ? PAUSE : pause;
    return now - at < (isPressing ? LONG_PRESS : needed);
  };
}

/**
 * The newest value that came while the pointer rested, so that what it adds, removes or reorders doesn't move a control
 * that somebody is about to press. A press ends the aiming: what it changes shows at once.
 */
export function useValueAtRest<T>(
  value: T,
  { target = "*", pause = PAUSE, longestWait = Number.POSITIVE_INFINITY, isInUse, isInPlace }: RestOptions<T> = {},
): T {
  const shown = useRef(value);
  const isOverdue = useRef(false);
  const [, render] = useReducer((count: number) => count + 1, 0);
  const isAiming = useAim(target, pause);
  const canMove = () => isOverdue.current || !(isAiming() || isInUse?.());
  if (shown.current !== value && (isInPlace?.(shown.current, value) || canMove())) shown.current = value;
  const isWaiting = shown.current !== value;

  const showAtRest = useEffectEvent(() => canMove() && render());
  useEffect(() => {
    if (!isWaiting) return;
    const latest = performance.now() + longestWait;
    const timer = setInterval(() => {
      isOverdue.current = performance.now() >= latest;
      showAtRest();
    }, STEP);
    return () => {
      clearInterval(timer);
      isOverdue.current = false;
    };
  }, [isWaiting, longestWait]);

  return shown.current;
}
