/*
 * Wraps a general emitter with types for the store's events, a wildcard and one-time handlers. An
 * emit reaches the handlers of its type first and then those of "*".
 */
import { createEmitter } from "@/foundation/events/emitter";
import type { WidgetStoreEvents as Events } from "./store-events.types";

type Handler<Type extends keyof Events> = (payload: Events[Type]) => void;
type WildcardHandler = (type: keyof Events, payload: unknown) => void;

/** `on` and `once` return a function that unsubscribes. */
export interface StoreEmitter {
  emit: <Type extends keyof Events>(
    type: Type,
    ...payload: undefined extends Events[Type] ? [payload?: Events[Type]] : [payload: Events[Type]]
  ) => void;
  on: {
    <Type extends keyof Events>(type: Type, handler: Handler<Type>): () => void;
    (type: "*", handler: WildcardHandler): () => void;
  };
  once: <Type extends keyof Events>(type: Type, handler: Handler<Type>) => () => void;
  off: <Type extends keyof Events>(type: Type, handler: Handler<Type>) => void;
}

type AnyHandler = (...args: unknown[]) => void;

const WILDCARD = "*";

export function createStoreEmitter(): StoreEmitter {
  const events = createEmitter<Record<string, unknown>>();
  /** What `once` registered for each handler, so that `off` finds it. */
  const wrappers = new WeakMap<AnyHandler, Map<string, AnyHandler>>();

  function emit(type: string, payload?: unknown): void {
    events.emit(type, payload);
    // The type and payload travel as one pair, because the emitter takes a single payload; `on`
    // unpacks it for the handler.
    events.emit(WILDCARD, [type, payload]);
  }

  const on = (type: string, handler: AnyHandler) =>
    events.on(type, type === WILDCARD ? (event) => handler(...(event as [string, unknown])) : handler);

  function once(type: string, handler: AnyHandler) {
    const wrapper: AnyHandler = (payload) => {
      // Unsubscribing first keeps the handler from running again if it emits the same type itself.
      stop();
      handler(payload);
    };
    const stop = on(type, wrapper);
    wrappers.set(handler, (wrappers.get(handler) ?? new Map()).set(type, wrapper));
    return stop;
  }

  function off(type: string, handler: AnyHandler): void {
    if (!type || !handler) throw new Error(".off needs to be called with both type and handler arguments.");
    // `on` registers a wildcard handler inside a wrapper that is not recorded, so only the
    // function that `on` returned can remove it.
    if (type === WILDCARD) throw new Error(".off('*', ...) is not supported.");
    events.off(type, handler);
    const wrapper = wrappers.get(handler)?.get(type);
    // A handler added with `once` is registered as its wrapper, so removing the handler itself
    // would not find it.
    if (wrapper) events.off(type, wrapper);
  }

  return { emit, on, once, off } as StoreEmitter;
}
