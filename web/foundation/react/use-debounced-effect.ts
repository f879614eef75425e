import { type DependencyList, useCallback, useEffect, useEffectEvent, useRef } from "react";

/**
 * Runs the effect once its dependencies have been unchanged for `milliseconds`. Returns whether it has run since they
 * last changed, and a function that cancels a pending run.
 */
export function useDebouncedEffect(
  effect: () => void,
  milliseconds: number,
  dependencies: DependencyList,
): [hasRun: () => boolean, cancel: () => void] {
  const run = useEffectEvent(effect);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const isDone = useRef(false);
  const cancel = useCallback(() => clearTimeout(timer.current), []);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the caller supplies the dependencies.
  useEffect(() => {
    isDone.current = false;
    timer.current = setTimeout(() => {
      isDone.current = true;
      run();
    }, milliseconds);
    return cancel;
  }, [milliseconds, ...dependencies]);
  return [useCallback(() => isDone.current, []), cancel];
}
