import { noop } from "@/foundation/async/noop";

type ResizeCallback = (content: DOMRectReadOnly) => void;
type Unsubscribe = () => void;

const callbacks = new Map<Element, Set<ResizeCallback>>();
let observer: ResizeObserver | null = null;

function report(entries: ResizeObserverEntry[]): void {
  for (const { target, contentRect } of entries)
    for (const callback of [...(callbacks.get(target) ?? [])]) callback(contentRect);
}

function unobserve(element: Element, callback?: ResizeCallback): void {
  const registered = callbacks.get(element);
  if (!registered) return;
  if (callback) registered.delete(callback);
  if (callback && registered.size > 0) return;
  callbacks.delete(element);
  observer?.unobserve(element);
  if (callbacks.size > 0) return;
  observer?.disconnect();
  observer = null;
}

function observe(element: Element | null | undefined, callback: ResizeCallback): Unsubscribe {
  if (!element) return noop;
  observer ??= new ResizeObserver(report);
  const registered = callbacks.get(element) ?? new Set();
  callbacks.set(element, registered.add(callback));
  // Re-observe an element that is already observed, so that the new subscriber also gets the current size.
  observer.unobserve(element);
  observer.observe(element);
  return () => unobserve(element, callback);
}

/** One observer for every component that watches a size. */
export const sharedResizeObserver = { observe, unobserve };

/** Moves a subscription to another element; without one, it only unsubscribes. */
export function observeElementResize(
  previous: Unsubscribe | null | undefined,
  element: Element | null | undefined,
  callback: ResizeCallback,
): Unsubscribe | undefined {
  previous?.();
  return element ? observe(element, callback) : undefined;
}
