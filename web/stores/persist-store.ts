import { pick } from "es-toolkit";
import { useStore } from "zustand";
import { createStore, type StateCreator, type StoreApi } from "zustand/vanilla";
import { singleton } from "@/foundation/config/singleton";
import { type StoreName, storesStorage } from "@/foundation/storage/stores.instance";

type Change<State> = Partial<State> | ((state: State) => Partial<State>);

/** A store as a hook, with what code outside components needs of it. */
export interface PageStore<State> {
  (): State;
  <Slice>(selector: (state: State) => Slice): Slice;
  getState: () => State;
  getInitialState: () => State;
  setState: (change: Change<State>) => void;
  subscribe: (listener: (state: State, previous: State) => void) => () => void;
}

interface PersistedStoreOptions<State extends object> {
  /** Which pair of the storage keeps it. */
  name: StoreName;
  create: StateCreator<State>;
  persisted: readonly (keyof State & string)[];
  /** Fields of the signed-in account: they start afresh when another one signs in on this device. */
  personal?: readonly (keyof State & string)[];
  /** Lays the stored fields over the defaults. Left out, each stored field replaces its default. */
  merge?: (saved: Partial<State>, defaults: State) => Partial<State>;
  /** The fields that are written otherwise than they stand in the state. */
  saveAs?: (state: State) => Partial<State>;
}

let currentAccountId: string | undefined;
const accountListeners = new Set<(accountId: string) => void>();

/** Says whose stores these are, before a screen reads them. What another account left in them is dropped. */
export function claimStores(accountId: string): void {
  currentAccountId = accountId;
  for (const listener of accountListeners) listener(accountId);
}

function createStoreOverStorage<State extends object>(options: PersistedStoreOptions<State>): StoreApi<State> {
  const { name, create, persisted, personal = [], merge, saveAs } = options;
  const store = createStore(create);
  const record = storesStorage()[`get${name}StoreData`]<Record<string, unknown>>();
  const saved = pick(record, [...persisted]) as Partial<State>;
  let owner = record.accountId;

  store.setState(merge ? merge(saved, store.getState()) : saved);

  function write(): void {
    const state = store.getState();
    const fields = { ...pick(state, [...persisted]), ...saveAs?.(state) };
    storesStorage()[`set${name}StoreData`](personal.length > 0 ? { ...fields, accountId: owner } : fields);
  }

  store.subscribe((state, previous) => {
    if (persisted.some((key) => state[key] !== previous[key])) write();
  });

  function claim(accountId: string): void {
    if (owner === accountId) return;
    const isTakenOver = owner !== undefined;
    owner = accountId;
    if (isTakenOver) store.setState(pick(store.getInitialState(), [...personal]) as Partial<State>);
    write();
  }

  if (personal.length > 0) {
    accountListeners.add(claim);
    if (currentAccountId) claim(currentAccountId);
  }
  return store;
}

/**
 * A store that survives a reload: read once, laid over its defaults, written on change. It is made on first use,
 * because its module also loads while the page is built, where there is no storage.
 */
export function createPersistedStore<State extends object>(options: PersistedStoreOptions<State>): PageStore<State> {
  const getStore = singleton(() => createStoreOverStorage(options));
  function useBoundStore(): State;
  function useBoundStore<Slice>(selector: (state: State) => Slice): Slice;
  // biome-ignore lint/correctness/noComponentHookFactories: called once for each store, while its module loads.
  function useBoundStore(selector: (state: State) => unknown = (state) => state): unknown {
    return useStore(getStore(), selector);
  }
  return Object.assign(useBoundStore, {
    getState: () => getStore().getState(),
    getInitialState: () => getStore().getInitialState(),
    setState: (change: Change<State>) => getStore().setState(change),
    subscribe: (listener: (state: State, previous: State) => void) => getStore().subscribe(listener),
  });
}
