import { useSyncExternalStore } from "react";

const INTERVAL = 10_000;

const listeners = new Set<() => void>();
let timer: ReturnType<typeof setInterval> | undefined;

function subscribe(onChange: () => void): () => void {
  listeners.add(onChange);
  timer ??= setInterval(() => {
    for (const listener of listeners) listener();
  }, INTERVAL);
  return () => {
    listeners.delete(onChange);
    if (listeners.size > 0) return;
    clearInterval(timer);
    timer = undefined;
  };
}

/** Derives a value from the current time. All callers share one timer and re-render only when their value changes. */
export function useNow<Value extends string | boolean>(read: (now: number) => Value): Value {
  const getSnapshot = () => read(Date.now());
  return useSyncExternalStore(subscribe, getSnapshot, getSnapshot);
}
