import { createContext, use } from "react";
import { ELEMENT_NUMBER_ATTRIBUTE, EVENTS_ATTRIBUTE, FOCUS_ATTRIBUTE } from "./static-attributes";

export type StaticEventHandler = (event: unknown) => void;

/** What the cross-frame renderer keeps for one layer of markup, to route the host page's events back. */
export interface StaticRenderRegistry {
  name: string;
  cursor: { value: number };
  focusState: Record<number, true>;
  eventHandlers: Record<string, StaticEventHandler>;
}

export function createStaticRenderRegistry(name: string): StaticRenderRegistry {
  return { name, cursor: { value: 0 }, focusState: {}, eventHandlers: {} };
}

/**
 * Set for a layer that the host page shows as markup. Such a layer is a mounted React tree in a detached element: state
 * and effects work, but its elements have no layout, focus or events of their own.
 */
export const StaticRenderContext = createContext<StaticRenderRegistry | null>(null);

let lastHandlerId = 0;

/** Whether the component is shown as markup in the host page. Call it only while rendering. */
export const isStaticRender = (): boolean => use(StaticRenderContext) !== null;

const isHandler = (value: unknown): value is StaticEventHandler => typeof value === "function";

function toEventName(prop: string): string {
  const name = prop.slice("on".length).toLowerCase();
  return name === "press" ? "click" : name;
}

/**
 * Keeps an element's handlers and focus working when it is rendered as markup in the host page. In a live render the
 * props are returned as they are. A `stableName` keeps the handler ids the same between renders, for events that may
 * arrive after the markup was replaced. Call it only while rendering.
 */
export function staticInteractionProps<Props extends object>(props: Props, stableName?: string): Props {
  const registry = use(StaticRenderContext);
  if (!registry) return props;

  const elementNumber = registry.cursor.value++;
  const given: Record<string, unknown> = Object.fromEntries(Object.entries(props));
  const handlers: Record<string, unknown> = {
    ...given,
    onFocus: (event: unknown) => {
      registry.focusState[elementNumber] = true;
      if (isHandler(given.onFocus)) given.onFocus(event);
    },
    onBlur: (event: unknown) => {
      delete registry.focusState[elementNumber];
      if (isHandler(given.onBlur)) given.onBlur(event);
    },
  };

  const entries = Object.entries(handlers).flatMap(([prop, handler]) => {
    if (!/^on[A-Z]/.test(prop) || !isHandler(handler)) return [];
    const eventName = toEventName(prop);
    const id = stableName ? `${registry.name}-${stableName}-${eventName}` : `${registry.name}-${++lastHandlerId}`;
    registry.eventHandlers[id] = handler;
    return [`${eventName}:${id}`];
  });

  return {
    ...props,
    [ELEMENT_NUMBER_ATTRIBUTE]: String(elementNumber),
    ...(registry.focusState[elementNumber] && { [FOCUS_ATTRIBUTE]: "true" }),
    [EVENTS_ATTRIBUTE]: entries.join(";"),
  };
}
