export const ELEMENT_NUMBER_ATTRIBUTE = "data-qtro-id";
export const FOCUS_ATTRIBUTE = "data-qtro-focus";
/** Lists an element's handlers as "<event>:<handler id>", joined by ";". */
export const EVENTS_ATTRIBUTE = "data-qtro-event";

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

let activeRegistry: StaticRenderRegistry | null = null;
let lastHandlerId = 0;

/** Runs a synchronous render to markup, whose handlers replace those of the registry's last render. */
export function renderStatically<T>(registry: StaticRenderRegistry, render: () => T): T {
  const outer = activeRegistry;
  activeRegistry = registry;
  registry.cursor.value = 0;
  registry.eventHandlers = {};
  try {
    return render();
  } finally {
    activeRegistry = outer;
  }
}

/** True while a component renders to markup for the host page, where it has no state, effects or elements. */
export const isStaticRender = (): boolean => activeRegistry !== null;

const isHandler = (value: unknown): value is StaticEventHandler => typeof value === "function";

function toEventName(prop: string): string {
  const name = prop.slice("on".length).toLowerCase();
  return name === "press" ? "click" : name;
}

/**
 * Keeps an element's handlers and focus working when it is rendered as markup in the host page. In a live render the
 * props are returned as they are. A `stableName` keeps the handler ids the same between renders, for events that may
 * arrive after the markup was replaced.
 */
export function staticInteractionProps<Props extends object>(props: Props, stableName?: string): Props {
  const registry = activeRegistry;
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
