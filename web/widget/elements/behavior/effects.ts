import {
  type DependencyList,
  type EffectCallback,
  useCallback,
  useEffect,
  useEffectEvent,
  useRef,
  useState,
} from "react";

/** Runs the effect when a dependency changes, never on mount. */
export function useUpdateEffect(effect: EffectCallback, dependencies: DependencyList): void {
  // Comparing the values, instead of counting renders, also holds when strict mode mounts twice.
  const previous = useRef(dependencies);
  useEffect(
    () => {
      const hasChanged = dependencies.some((value, index) => !Object.is(value, previous.current[index]));
      previous.current = dependencies;
      return hasChanged ? effect() : undefined;
    },
    // biome-ignore lint/correctness/useExhaustiveDependencies: the caller lists the dependencies.
    dependencies,
  );
}

/** Calls the callback once after `delay`; null pauses it. A new callback or delay restarts the timer. */
export function useTimeout(callback: () => void, delay: number | null): void {
  useEffect(() => {
    if (delay === null) return;
    const timer = setTimeout(callback, delay);
    return () => clearTimeout(timer);
  }, [callback, delay]);
}

export function useToggle(initialValue = false): [boolean, () => void] {
  const [value, setValue] = useState(initialValue);
  return [value, useCallback(() => setValue((current) => !current), [])];
}

/** React's own touch listeners are passive, so they can't cancel a touch move. */
export function usePreventDefault(type: keyof HTMLElementEventMap, ref: { current: HTMLElement | null }): void {
  useEffect(() => {
    const element = ref.current;
    const prevent = (event: Event) => event.preventDefault();
    element?.addEventListener(type, prevent, { passive: false });
    return () => element?.removeEventListener(type, prevent);
  }, [type, ref]);
}

/** True for `duration` after the page announces that it unloads, when a lost connection is no news. */
export function usePageUnloading(disabled = false, duration = 1000): boolean {
  const [isUnloading, setIsUnloading] = useState(false);
  useTimeout(
    useCallback(() => setIsUnloading(false), []),
    isUnloading ? duration : null,
  );
  useEffect(() => {
    if (disabled) return;
    const onUnload = () => setIsUnloading(true);
    window.addEventListener("beforeunload", onUnload);
    return () => window.removeEventListener("beforeunload", onUnload);
  }, [disabled]);
  return isUnloading;
}

/** Calls back at most once a frame when the element's border-box width has changed. */
export function useWidthChange(ref: { current: Element | null }, onChange: () => void): void {
  const reportChange = useEffectEvent(onChange);
  useEffect(() => {
    const element = ref.current;
    if (!element) return;
    let width: number | undefined;
    let frame = 0;
    const observer = new ResizeObserver(([entry]) => {
      const nextWidth = entry?.borderBoxSize[0]?.inlineSize;
      if (nextWidth === width) return;
      width = nextWidth;
      cancelAnimationFrame(frame);
      frame = requestAnimationFrame(() => reportChange());
    });
    observer.observe(element, { box: "border-box" });
    return () => {
      observer.disconnect();
      cancelAnimationFrame(frame);
    };
  }, [ref]);
}
