import { useEffect, useEffectEvent, useReducer, useRef } from "react";

/** How long the pointer has to be still before nobody seems to be aiming at anything. */
const PAUSE = 400;

/** How long a button may be held down before its press counts as given up. */
const LONG_PRESS = 2000;

/** How soon after a press a change is probably its result, which doesn't wait for a longer pause. */
const RESPONSE_TIME = 2000;

/** After this time a change has waited long enough, and shows at the next short pause. */
const PATIENCE = 8000;

/** After this time without a key or a movement, whatever is open was left so, and holds nothing back. */
const LEFT_OPEN = 8000;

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

interface Attention {
  /** Whether somebody seems to be about to press something in the target. */
  isAiming: (pause: number) => boolean;
  /** Whether nobody has used the page for a while. */
  isAway: () => boolean;
}

function useAttention(target: string): Attention {
  const aim = useRef({ at: Number.NEGATIVE_INFINITY, isPressing: false });
  const pressedAt = useRef(Number.NEGATIVE_INFINITY);
  const activeAt = useRef(Number.NEGATIVE_INFINITY);
  useEffect(() => {
    const listeners = new AbortController();
    const options = { capture: true, passive: true, signal: listeners.signal };
    let start: PointerEvent | undefined;
    function endPress(): void {
      pressedAt.current = activeAt.current = performance.now();
      aim.current.at = Number.NEGATIVE_INFINITY;
    }
    function followPointer(event: PointerEvent): void {
      const { type, target: element, buttons } = event;
      activeAt.current = performance.now();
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
  return {
    isAiming(pause) {
      const now = performance.now();
      const { at, isPressing } = aim.current;
      const needed = now - pressedAt.current < RESPONSE_TIME ? PAUSE : pause;
      return now - at < (isPressing ? LONG_PRESS : needed);
    },
    isAway: () => performance.now() - activeAt.current >= LEFT_OPEN,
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
  const waited = useRef(0);
  const [, render] = useReducer((count: number) => count + 1, 0);
  const { isAiming, isAway } = useAttention(target);
  function canMove(): boolean {
    if (waited.current >= longestWait) return true;
    return !isAiming(waited.current < PATIENCE ? pause : PAUSE) && (isAway() || !isInUse?.());
  }
  if (shown.current !== value && (isInPlace?.(shown.current, value) || canMove())) shown.current = value;
  const isWaiting = shown.current !== value;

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
