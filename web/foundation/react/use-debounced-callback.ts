/*
 * One debounced function is kept across renders and looks up the callback only when it runs, so a
 * rerender neither restarts the wait nor leaves an old callback in use.
 */
import { type DebouncedFunction, debounce } from "es-toolkit";
import { useEffect, useMemo } from "react";
import { useLatest } from "./use-latest";

/** Debounces the latest callback by `milliseconds`. The result has `cancel` and `flush`. */
export function useDebouncedCallback<Args extends unknown[]>(
  callback: (...args: Args) => void,
  milliseconds: number,
): DebouncedFunction<(...args: Args) => void> {
  const latest = useLatest(callback);
  const debounced = useMemo(
    () => debounce((...args: Args) => latest.current(...args), milliseconds),
    [latest, milliseconds],
  );
  // Drops a waiting call on unmount, or when a new delay replaces the function.
  useEffect(() => () => debounced.cancel(), [debounced]);
  return debounced;
}
