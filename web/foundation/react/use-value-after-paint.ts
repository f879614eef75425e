import { startTransition, useEffect, useState } from "react";

/** Returns a function that cancels the update. */
function updateAfterPaint(update: () => void): () => void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const frame = requestAnimationFrame(() => {
    timer = setTimeout(() => startTransition(update));
  });
  return () => {
    cancelAnimationFrame(frame);
    clearTimeout(timer);
  };
}

/**
 * The value, which follows a change only once the browser has painted. `useDeferredValue` can't do that for a change
 * that comes with a navigation, since that is a transition already.
 */
export function useValueAfterPaint<Value extends object>(value: Value): Value {
  const [painted, setPainted] = useState(value);
  useEffect(() => updateAfterPaint(() => setPainted(value)), [value]);
  return painted;
}

/** False until the component's first render has been painted. */
export function useHasPainted(): boolean {
  const [hasPainted, setHasPainted] = useState(false);
  useEffect(() => updateAfterPaint(() => setHasPainted(true)), []);
  return hasPainted;
}
