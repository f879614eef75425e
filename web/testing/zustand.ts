// In component tests the page's imports of zustand resolve to this module (scripts/resettable-stores.mjs).
import * as zustand from "zustand";

export { useStore } from "zustand";

type Initializer = zustand.StateCreator<unknown>;

const stores = new Set<zustand.StoreApi<unknown>>();

function recording(createStore: (initializer: Initializer) => zustand.StoreApi<unknown>) {
  const create = (initializer: Initializer) => {
    const store = createStore(initializer);
    stores.add(store);
    return store;
  };
  // zustand also has a curried form, `create<State>()(initializer)`.
  return (initializer?: Initializer) => (initializer ? create(initializer) : create);
}

export const create = recording(zustand.create);
export const createStore = recording(zustand.createStore);

/** Puts every store that has been created back to its initial state. */
export function resetStores(): void {
  for (const store of stores) store.setState(store.getInitialState(), true);
}
