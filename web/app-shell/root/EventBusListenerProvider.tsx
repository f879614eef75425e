/*
 * Subscribes React components to the page's event bus and removes their handlers when they
 * unmount. Components either pass a list of listeners, to `useEventListeners` or to the provider,
 * or take `useEventBus` below the provider to subscribe and emit by themselves. Both ways use the
 * one `access` object, whose `on` returns the function that undoes it.
 */
import { createContext, type ReactNode, useContext, useEffect } from "react";
import type { AppEventPayloads } from "@/foundation/events/app-events";
import { type EventBus, eventBus } from "@/foundation/events/event-bus";

/**
 * Builds one pair per event name and then joins them into a union, so a handler can't be given for
 * another event's payload.
 */
export type EventListener = {
  [Name in keyof AppEventPayloads]: { event: Name; handler: (payload: AppEventPayloads[Name]) => void };
}[keyof AppEventPayloads];

interface EventBusAccess {
  /** Returns a function that removes the handler. */
  on: <Name extends keyof AppEventPayloads>(
    event: Name,
    handler: (payload: AppEventPayloads[Name]) => void,
  ) => () => void;
  emit: EventBus["emit"];
}

/**
 * A constant of the module, so the context value keeps its identity and a render of the provider
 * doesn't cause one in its consumers.
 */
const access: EventBusAccess = {
  on(event, handler) {
    eventBus().on(event, handler);
    return () => eventBus().off(event, handler);
  },
  // A getter looks the bus up at each use, not when this module loads.
  get emit() {
    return eventBus().emit;
  },
};

const EventBusContext = createContext<EventBusAccess | null>(null);

/** @public */
export function useEventBus(): EventBusAccess {
  const context = useContext(EventBusContext);
  if (!context) throw new Error("useEventBus must be used within an EventBusListenerProvider");
  return context;
}

/**
 * An empty array written as the default itself would be new at each render and rerun the effect.
 */
const NO_LISTENERS: EventListener[] = [];

/** Listens to the page's events while the component is mounted. */
export function useEventListeners(listeners: EventListener[]): void {
  useEffect(() => {
    // Taking the pair apart loses the tie between event and payload type, hence the cast.
    const releases = listeners.map(({ event, handler }) => access.on(event, handler as (payload: unknown) => void));
    return () => {
      for (const release of releases) release();
    };
  }, [listeners]);
}

/** Listens to the page's events, and lets its children do so. */
export function EventBusListenerProvider({
  listeners = NO_LISTENERS,
  children,
}: {
  listeners?: EventListener[];
  children: ReactNode;
}) {
  useEventListeners(listeners);
  return <EventBusContext value={access}>{children}</EventBusContext>;
}
