import { pick, pickBy } from "es-toolkit";
import { useStore } from "zustand";
import { createStore, type StateCreator, type StoreApi } from "zustand/vanilla";
import { newRequestId } from "@/foundation/async/request-id";
import { applyChanges, keepTarget } from "@/foundation/changes/apply-changes";
import { singleton } from "@/foundation/config/singleton";
import {
  createStoresStorage,
  onStoreDataChange,
  type StoreName,
  storesStorage,
} from "@/foundation/storage/stores.instance";

type Change<State> = Partial<State> | ((state: State) => Partial<State>);

/** A store hook, with the methods for use outside components. */
export interface PageStore<State> {
  (): State;
  <Slice>(selector: (state: State) => Slice): Slice;
  getState: () => State;
  getInitialState: () => State;
  setState: (change: Change<State>) => void;
  subscribe: (listener: (state: State, previous: State) => void) => () => void;
}

interface PersistedStoreOptions<State extends object> {
  /** The storage key under which the store is persisted. */
  name: StoreName;
  create: StateCreator<State>;
  persisted: readonly (keyof State & string)[];
  /** Per-account fields, which are reset when another account signs in on this device. */
  personal?: readonly (keyof State & string)[];
  /** Per-account fields that each tab keeps to itself through a reload. A new tab begins with the persisted ones. */
  perTab?: readonly (keyof State & string)[];
  /**
   * How many nested maps and lists lie above a field's entries, the units that two tabs may change independently.
   * By default a map has one level and a list is replaced whole. List items are matched by `id`, or by value.
   */
  entryDepth?: Partial<Record<keyof State & string, number>>;
  /** Lays the stored fields over the defaults when the page loads. By default each stored field replaces its default. */
  merge?: (saved: Partial<State>, defaults: State) => Partial<State>;
}

type Fields = Record<string, unknown>;

interface StoredRecord extends Fields {
  accountId?: string;
  /**
   * The number of each tab's last write that the record includes, latest writer last. Local storage has no lock, so a
   * tab can overwrite a write that hasn't reached it yet; this is how the writer notices. Only kept with personal fields.
   */
  writers?: Record<string, number>;
}

interface Write {
  number: number;
  before: Fields;
  after: Fields;
}

const KEPT_WRITERS = 20;
const KEPT_WRITES = 50;

const tabStorage = singleton(() => createStoresStorage(sessionStorage));

interface Claim {
  accountId: string;
  /** The account uses this window alone: the stored data stays its owner's, unread and unchanged. */
  isGuest?: boolean;
}

let currentClaim: Claim | undefined;
const claimListeners = new Set<(claim: Claim) => void>();

/** Assigns the stores to an account and drops another account's data. Call it before any screen reads them. */
export function claimStores(claim: Claim): void {
  currentClaim = claim;
  for (const listener of claimListeners) listener(claim);
}

/** A change that changes nothing wakes nobody. */
const ignoreSameValues =
  <State extends object>(create: StateCreator<State>): StateCreator<State> =>
  (set, get, api) =>
    create(
      (change) => {
        const state = get();
        const values = typeof change === "function" ? change(state) : change;
        if (values === state) return;
        if (Object.entries(values).some(([key, value]) => state[key as keyof State] !== value)) set(values);
      },
      get,
      api,
    );

function createStoreOverStorage<State extends object>(options: PersistedStoreOptions<State>): StoreApi<State> {
  const { name, create, persisted, personal = [], perTab = [], entryDepth, merge } = options;
  const store = createStore(ignoreSameValues(create));
  const read = () => storesStorage()[`get${name}StoreData`]<StoredRecord>();
  const save = (record: StoredRecord) => storesStorage()[`set${name}StoreData`](record);
  const getFields = (source: object) => pick(source as Fields, [...persisted]);
  function restore(record: StoredRecord): Partial<State> {
    const saved = getFields(record) as Partial<State>;
    return merge ? merge(saved, store.getInitialState()) : saved;
  }

  /** The stored record as far as this tab's state includes it. */
  let known = read();
  let owner = known.accountId;
  const tabId = `tab-${newRequestId()}`;
  let writeCount = 0;
  let recentWrites: Write[] = [];
  let isLoading = false;

  /** Changes the state without writing the change back. */
  function load(fields: Fields): void {
    const state = store.getState() as Fields;
    const changed = pickBy(fields, (value, key) => value !== state[key]);
    if (Object.keys(changed).length === 0) return;
    isLoading = true;
    store.setState(changed as Partial<State>);
  }

  /** While another account owns the record, its personal fields are neither read nor written. */
  const getSharedKeys = ({ accountId = owner }: StoredRecord) =>
    accountId === owner ? persisted : persisted.filter((key) => !personal.includes(key));

  function applyToFields(
    before: Fields,
    after: Fields,
    target: Fields,
    keys = persisted,
    choose?: typeof keepTarget,
  ): Fields {
    const result = { ...target };
    for (const key of keys) {
      if (after[key] === undefined) continue;
      const depth = entryDepth?.[key] ?? (Array.isArray(after[key]) ? 0 : 1);
      result[key] =
        target[key] === undefined ? after[key] : applyChanges(before[key], after[key], target[key], depth, choose);
    }
    return result;
  }

  function write({ number, before, after }: Write, isRepeat = false): void {
    const stored = read();
    const fields = applyToFields(
      before,
      after,
      getFields(stored),
      getSharedKeys(stored),
      isRepeat ? keepTarget : undefined,
    );
    const others = Object.entries(stored.writers ?? {}).filter(([id]) => id !== tabId);
    const writers = Object.fromEntries([...others, [tabId, number]].slice(-KEPT_WRITERS));
    save(personal.length > 0 ? { ...fields, accountId: stored.accountId ?? owner, writers } : fields);
    // Read back, because a full storage refuses the write, and that must not look like another tab's removal.
    known = applyToFields(stored, read(), known);
  }

  function repeatLostWrites(): void {
    if (recentWrites.length === 0) return;
    const { writers = {} } = read();
    // A full list may have dropped this tab just for being idle.
    const lastStored = writers[tabId] ?? (Object.keys(writers).length < KEPT_WRITERS ? 0 : writeCount);
    for (const change of recentWrites) if (change.number > lastStored) write(change, true);
  }

  function takeInOtherTabsChanges(): void {
    repeatLostWrites();

    const stored = read();
    const keys = getSharedKeys(stored).filter((key) => !perTab.includes(key));
    const fields = applyToFields(known, stored, getFields(store.getState()), keys);
    known = stored;
    load(fields);
  }

  const readTabRecord = () => (perTab.length > 0 ? tabStorage()[`get${name}StoreData`]<StoredRecord>() : {});

  function saveTabRecord(state: State): void {
    const accountId = currentClaim?.accountId ?? readTabRecord().accountId;
    tabStorage()[`set${name}StoreData`]({ ...pick(state, [...perTab]), accountId });
  }

  function claim({ accountId, isGuest }: Claim): void {
    if ((readTabRecord().accountId ?? accountId) !== accountId) {
      load(pick(store.getInitialState() as Fields, [...perTab]));
    }
    if (owner === accountId) return;
    owner = accountId;
    recentWrites = [];
    const stored = read();
    const defaults = pick(store.getInitialState() as Fields, [...personal]);
    const isTakenOver = stored.accountId !== undefined && stored.accountId !== accountId;
    if (isGuest && isTakenOver) {
      load(defaults);
      return;
    }
    const record = { ...stored, ...(isTakenOver && defaults), accountId };
    save(record);
    known = { ...known, ...pick(record as Fields, [...personal]) };
    if (stored.accountId !== undefined) load({ ...defaults, ...pick(restore(record) as Fields, [...personal]) });
  }

  store.setState({ ...restore(known), ...(pick(readTabRecord(), [...perTab]) as Partial<State>) });
  store.subscribe((state, previous) => {
    if (perTab.some((key) => state[key] !== previous[key])) saveTabRecord(state);
    // This listener runs first, so what later listeners change in response to a load is written.
    if (isLoading) {
      isLoading = false;
      return;
    }
    if (persisted.every((key) => state[key] === previous[key])) return;
    repeatLostWrites();
    const change = { number: ++writeCount, before: getFields(previous), after: getFields(state) };
    if (personal.length > 0) recentWrites = [...recentWrites, change].slice(-KEPT_WRITES);
    write(change);
  });
  onStoreDataChange(name, takeInOtherTabsChanges);

  if (personal.length > 0 || perTab.length > 0) {
    claimListeners.add(claim);
    if (currentClaim) claim(currentClaim);
  }
  return store;
}

/**
 * A store that survives a reload and is shared by all tabs: a change writes only the changed entries over what is
 * stored, and other tabs' changes arrive as ordinary state changes. It is created on first use, because its module
 * also loads while the page is built, where there is no storage.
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
