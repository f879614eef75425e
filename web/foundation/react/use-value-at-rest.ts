import { useEffect, useReducer, useRef } from "react";

/** Nobody misses a change for longer, in milliseconds. */
const LONGEST_WAIT = 4000;
/** A press has its result this soon, in milliseconds. */
const RESPONSE_TIME = 1000;
/** Nobody presses so soon after they have seen something else under the pointer. */
export const REACTION_TIME = 350;
const STEP = 100;

const CONTROLS = ":is(a, button, input, label, [role=button], [role^=menuitem]):hover";

/**
 * When somebody last did what may change a list, the last key (none for a click), and whether that was a click or a key
 * that presses what was clicked. `keepCaret` notes all three.
 */
export const lastPress = { at: Number.NEGATIVE_INFINITY, key: "", isOnClicked: true };

/** Whether the focus moves by what a key press opens, closes or removes, and not by Tab or an arrow. */
export const isFocusPassedOn = (): boolean => ["Enter", "Escape", " "].includes(lastPress.key);

const isResult = (within = RESPONSE_TIME): boolean =>
  performance.now() - lastPress.at < within || document.activeElement?.matches("[type=search]") === true;

interface RestOptions<T> {
  /** Selects what somebody points at, and would miss if it moved. */
  pointed?: string;
  /** Selects what is open, and would move along, also by what its own press has changed. */
  open?: string;
  /** Whether the newest value leaves everything in its place, and needn't wait. */
  isInPlace?: (shown: T, newest: T) => boolean;
  /** Called before a change moves something that somebody may point at. */
  onMove?: () => void;
}

/**
 * The newest value, but not while somebody points at what it would move. What they have just done themselves shows at
 * once.
 */
export function useValueAtRest<T>(value: T, { pointed = CONTROLS, open, isInPlace, onMove }: RestOptions<T> = {}): T {
  const shown = useRef(value);
  const since = useRef(Number.POSITIVE_INFINITY);
  const [, render] = useReducer((count: number) => count + 1, 0);
  if (shown.current !== value) {
    const isOverdue = performance.now() - since.current >= LONGEST_WAIT;
    const isHeld = (open && document.querySelector(open)) || (!isResult() && document.querySelector(pointed));
    if (isInPlace?.(shown.current, value)) shown.current = value;
    else if (!isHeld || isOverdue) {
      // Later, it may also be somebody else's doing.
      if (!isResult(REACTION_TIME)) onMove?.();
      shown.current = value;
    }
  }
  const isWaiting = shown.current !== value;
  useEffect(() => {
    if (!isWaiting) return;
    since.current = performance.now();
    const timer = setInterval(render, STEP);
    return () => {
      clearInterval(timer);
      since.current = Number.POSITIVE_INFINITY;
    };
  }, [isWaiting]);
  return shown.current;
}
