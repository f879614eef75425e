import { useCallback, useRef, useSyncExternalStore } from "react";

const BASE_TICK = 1000;

type Subscriber = (currentTime: string) => void;

function createGlobalTicker() {
  const subscribers = new Map<number, Set<Subscriber>>();
  let intervalId: ReturnType<typeof setInterval> | undefined;
  let currentTime = "";
  let tickCount = 0;

  function notify(): void {
    currentTime = new Date().toISOString();
    for (const [interval, group] of subscribers) {
      if (tickCount % Math.max(1, Math.floor(interval / BASE_TICK)) > 0) continue;
      for (const subscriber of group) subscriber(currentTime);
    }
  }

  function start(): void {
    if (intervalId !== undefined) return;
    intervalId = setInterval(() => {
      tickCount++;
      notify();
    }, BASE_TICK);
    notify();
  }

  function stop(): void {
    clearInterval(intervalId);
    intervalId = undefined;
    tickCount = 0;
  }

  const followVisibility = () => (document.hidden ? stop() : start());

  /** The time of the last tick. While the ticker is stopped, it is refreshed once it is a tick old. */
  function getCurrentTime(): string {
    const isCurrent = intervalId !== undefined || Math.abs(Date.now() - Date.parse(currentTime)) < BASE_TICK;
    if (!isCurrent) currentTime = new Date().toISOString();
    return currentTime;
  }

  return {
    getCurrentTime,
    /** Calls back at once, and then every `interval` in whole seconds. Returns a function that unsubscribes. */
    subscribe(subscriber: Subscriber, interval = BASE_TICK): () => void {
      if (subscribers.size === 0) {
        document.addEventListener("visibilitychange", followVisibility);
        followVisibility();
      }
      const group = subscribers.get(interval) ?? new Set();
      subscribers.set(interval, group.add(subscriber));
      subscriber(getCurrentTime());
      return () => {
        if (!group.delete(subscriber)) return;
        if (group.size === 0) subscribers.delete(interval);
        if (subscribers.size > 0) return;
        stop();
        document.removeEventListener("visibilitychange", followVisibility);
      };
    },
  };
}

/** One interval for every display that counts seconds. It runs only while the page is visible and has subscribers. */
export const globalTicker = createGlobalTicker();

/** Derives a value from the ticker's ISO time, and re-renders only when it changes. A null `interval` never ticks. */
export function useGlobalTimer<Value>(
  selector: (currentTime: string) => Value,
  interval: number | null = BASE_TICK,
  isEqual: (a: Value, b: Value) => boolean = Object.is,
): Value {
  const last = useRef<{ selector: typeof selector; time: string; value: Value }>(null);
  const subscribe = useCallback(
    (onTick: () => void) => (interval === null ? () => {} : globalTicker.subscribe(onTick, interval)),
    [interval],
  );
  return useSyncExternalStore(subscribe, () => {
    const time = globalTicker.getCurrentTime();
    const previous = last.current;
    if (previous?.selector === selector && previous.time === time) return previous.value;
    const next = selector(time);
    const value = previous && isEqual(previous.value, next) ? previous.value : next;
    last.current = { selector, time, value };
    return value;
  });
}
