/*
 * Keeps a value outside React state and tells subscribers when it is replaced, while
 * `useSubscription` lets a component rerender with it.
 */
import { useState, useSyncExternalStore } from "react";

/** A value that changes too often, or is read too far down, to be a parent's state. */
export interface Observable<T> {
  get: () => T;
  next: (value: T) => void;
  subscribe: (listener: (value: T) => void) => () => void;
}

export function createObservable<T>(initialValue: T): Observable<T> {
  let current = initialValue;
  const listeners = new Set<(value: T) => void>();
  return {
    get: () => current,
    next(value) {
      current = value;
      // Looping over a copy fixes who is called: a listener added during the round waits for the
      // next value, and one removed during it still gets this one.
      for (const listener of [...listeners]) listener(value);
    },
    subscribe(listener) {
      listeners.add(listener);
      return () => {
        listeners.delete(listener);
      };
    },
  };
}

export function useObservable<T>(initialValue: T): Observable<T> {
  return useState(() => createObservable(initialValue))[0];
}

export function useSubscription<T>({
  get,
  subscribe,
}: {
  get: () => T;
  subscribe: (notify: () => void) => () => void;
}): T {
  return useSyncExternalStore(subscribe, get, get);
}
