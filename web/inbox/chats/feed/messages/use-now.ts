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

/** What `read` makes of the time. One clock serves every label, and a label draws again only when it changes. */
export function useNow(read: (now: number) => string): string {
  const getSnapshot = () => read(Date.now());
  return useSyncExternalStore(subscribe, getSnapshot, getSnapshot);
}
