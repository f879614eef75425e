/*
 * Connects React components to the store. A provider supplies the store through context, and the
 * hooks subscribe to it and re-render a component only when its selected value differs. The other
 * state hooks build on useWidgetSelector.
 */
import { createContext, use, useCallback, useRef, useSyncExternalStore } from "react";
import { shallow } from "zustand/vanilla/shallow";
import type { ApplicationState } from "./application.types";
import type { WidgetState } from "./state.types";
import { fillText, type Localize } from "./texts";
import type { WidgetStore } from "./widget-store";

export const WidgetStoreContext = createContext<WidgetStore | null>(null);
/**
 * Without a provider, a component counts as being in a preview.
 */
export const PreviewFlagContext = createContext(true);

export function useWidgetStore(): WidgetStore {
  const store = use(WidgetStoreContext);
  if (!store) throw new Error("The widget's views need a store: render them inside WidgetRoot.");
  return store;
}

export const useIsPreview = () => use(PreviewFlagContext);

type Selector<Value> = (store: WidgetStore) => Value;

/** Re-renders when the selected value changes. A selector may build an object or array: it is compared shallowly. */
export function useWidgetSelector<Value>(select: Selector<Value>): Value {
  const store = useWidgetStore();
  const cache = useRef<{ state: WidgetState; select: Selector<Value>; value: Value }>(null);

  function getSnapshot(): Value {
    const state = store.getState();
    const last = cache.current;
    // React needs the same snapshot back while nothing has changed, or it would keep re-rendering.
    // An inline selector is a new function on each render and so runs again.
    if (last?.state === state && last.select === select) return last.value;
    const selected = select(store);
    // Keeps the earlier reference when the new value is shallowly equal, so a selector that builds
    // a fresh array causes no extra render.
    const value = last && shallow(last.value, selected) ? last.value : selected;
    cache.current = { state, select, value };
    return value;
  }
  return useSyncExternalStore(store.subscribe, getSnapshot, getSnapshot);
}

export function useApplicationState<Key extends keyof ApplicationState>(key: Key): ApplicationState[Key] {
  return useWidgetSelector((store) => store.getApplicationState(key));
}

/** The store's `localize`, which also re-renders the caller when the texts change. */
export function useLocalize(): Localize {
  const texts = useWidgetSelector((store) => store.getState().localization);
  return useCallback((key, variables, count) => fillText(texts[key] ?? "", variables, count), [texts]);
}
