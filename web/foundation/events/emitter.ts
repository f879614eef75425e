import { logError } from "../observability/log-error";
export type Listener<Payload> = (payload: Payload) => void;

export interface Emitter<Events> {
  /** Returns a function that unsubscribes. */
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
  logError(`Error in event listener for "${String(event)}"`, error);
}

/** Creates a typed event emitter. A listener that throws doesn't stop the others, unless `onFailure` throws. */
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
      // Iterate over a copy, so that listeners added or removed during dispatch only affect the next one.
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
