import { startTransition, useLayoutEffect, useState } from "react";

/** For a layout effect: others run after the paint, and would wait for one more. Returns a function that cancels. */
export function updateAfterPaint(update: () => void): () => void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const frame = requestAnimationFrame(() => {
    timer = setTimeout(update);
  });
  return () => {
    cancelAnimationFrame(frame);
    clearTimeout(timer);
  };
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

/** False until the component's first render has been painted. */
export function useHasPainted(): boolean {
  const [hasPainted, setHasPainted] = useState(false);
  useLayoutEffect(() => updateAfterPaint(() => startTransition(() => setHasPainted(true))), []);
  return hasPainted;
}
