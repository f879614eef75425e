import { startTransition, useLayoutEffect, useState } from "react";
import { flushSync } from "react-dom";

type Update = () => void;

/** Those that wait for the next frame. */
let waiting: Set<Update> | undefined;

/**
 * For a layout effect: others run after the paint, and would wait for one more. All updates that wait for the same
 * paint come in one render, before the browser paints again. Returns a function that cancels.
 */
export function updateAfterPaint(update: Update): () => void {
  const updates = waiting ?? new Set();
  if (!waiting) {
    waiting = updates;
    requestAnimationFrame(() => {
      waiting = undefined;
      setTimeout(() =>
        flushSync(() => {
          for (const run of updates) run();
        }),
      );
    });
  }
  updates.add(update);
  return () => updates.delete(update);
}

/**
 * The value, which follows a change only once the browser has painted. `useDeferredValue` can't do that for a change
 * that comes with a navigation, since that is a transition already. The update itself is none: a transition that
 * suspends or keeps being interrupted would leave one customer's details beside another's conversation.
 */
export function useValueAfterPaint<Value extends object>(value: Value): Value {
  const [painted, setPainted] = useState(value);
  useLayoutEffect(() => updateAfterPaint(() => setPainted(value)), [value]);
  return painted;
}

/** False until the component's first render has been painted, unless nothing waits for that. */
export function useHasPainted(isUnneeded = false): boolean {
  const [hasPainted, setHasPainted] = useState(isUnneeded);
  useLayoutEffect(() => {
    if (!hasPainted) return updateAfterPaint(() => startTransition(() => setHasPainted(true)));
  }, [hasPainted]);
  return hasPainted;
}
