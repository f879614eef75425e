import { startTransition, useEffect, useState } from "react";

/**
 * The value, which follows a change only once the browser has painted. `useDeferredValue` can't do that for a change
 * that comes with a navigation, since that is a transition already.
 */
export function useValueAfterPaint<Value extends object>(value: Value): Value {
  const [painted, setPainted] = useState(value);
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const frame = requestAnimationFrame(() => {
      timer = setTimeout(() => startTransition(() => setPainted(value)));
    });
    return () => {
      cancelAnimationFrame(frame);
      clearTimeout(timer);
    };
  }, [value]);
  return painted;
}
