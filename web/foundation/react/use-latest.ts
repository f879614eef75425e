import { type RefObject, useLayoutEffect, useRef } from "react";

/**
 * A reference to the newest value, for functions that keep their identity and for what other modules hold on to. What
 * only effects call is a `useEffectEvent`.
 */
export function useLatest<T>(value: T): RefObject<T> {
  const latest = useRef(value);
  useLayoutEffect(() => {
    latest.current = value;
  });
  return latest;
}
