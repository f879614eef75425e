import { singleton } from "../config/singleton";
import { AppEvent, type AppEventPayloads } from "./app-events";

export { AppEvent };

type EventName = keyof AppEventPayloads;
type Handler<Name extends EventName> = (payload: AppEventPayloads[Name]) => void;

/** Signals between parts of the page that don't know each other. Keeps no history. */
export interface EventBus {
  on: <Name extends EventName>(event: Name, handler: Handler<Name>) => void;
  off: <Name extends EventName>(event: Name, handler: Handler<Name>) => void;
  /** Returns after every handler has run. */
  emit: <Name extends EventName>(
    event: Name,
    ...payload: AppEventPayloads[Name] extends undefined ? [] : [AppEventPayloads[Name]]
  ) => void;
}

export function createEventBus(): EventBus {
  const registry = new Map<EventName, Set<(payload: never) => void>>();
  return {
    on(event, handler) {
      const handlers = registry.get(event) ?? new Set();
      registry.set(event, handlers.add(handler));
    },
    off(event, handler) {
      const handlers = registry.get(event);
      handlers?.delete(handler);
      if (handlers?.size === 0) registry.delete(event);
    },
    emit(event, ...[payload]) {
      // A copy, so that handlers which come or go during the dispatch count from the next one on.
      for (const handler of [...(registry.get(event) ?? [])]) {
        try {
          handler(payload as never);
        } catch (error) {
          console.error(`Error in event listener for "${event}"`, error);
        }
      }
    },
  };
}

export const eventBus = singleton(createEventBus);
