export type Listener<Payload> = (payload: Payload) => void;

export interface Emitter<Events> {
  /** Returns the way to unsubscribe. */
  on: <Name extends keyof Events>(event: Name, listener: Listener<Events[Name]>) => () => void;
  off: <Name extends keyof Events>(event: Name, listener: Listener<Events[Name]>) => void;
  /** Returns after every listener has run. */
  emit: <Name extends keyof Events>(
    event: Name,
    ...payload: Events[Name] extends undefined ? [] : [Events[Name]]
  ) => void;
  clear: () => void;
}

function logFailure(error: unknown, event: PropertyKey): void {
  console.error(`Error in event listener for "${String(event)}"`, error);
}

/** Signals by name. A listener that fails doesn't stop the others, unless `onFailure` throws. */
export function createEmitter<Events>(
  onFailure: (error: unknown, event: keyof Events) => void = logFailure,
): Emitter<Events> {
  const registry = new Map<keyof Events, Set<(payload: never) => void>>();

  const off: Emitter<Events>["off"] = (event, listener) => {
    const listeners = registry.get(event);
    listeners?.delete(listener);
    if (listeners?.size === 0) registry.delete(event);
  };

  return {
    on(event, listener) {
      const listeners = registry.get(event) ?? new Set();
      registry.set(event, listeners.add(listener));
      return () => off(event, listener);
    },
    off,
    emit(event, ...[payload]) {
      // A copy, so that listeners which come or go during the dispatch count from the next one on.
      for (const listener of [...(registry.get(event) ?? [])]) {
        try {
          listener(payload as never);
        } catch (error) {
          onFailure(error, event);
        }
      }
    },
    clear: () => registry.clear(),
  };
}
