/*
 * Finds stores among the exports of the given modules and lets them be read and reset by a short
 * name. refresh fills a shared map, which the other methods read, so they find nothing before it
 * has run. A failing module or getter is reported as a warning and doesn't keep the remaining ones
 * from being used.
 */
import { lowerFirst } from "es-toolkit";
import { LOG_PREFIX } from "./devtools.constants";

const warnOf = (failure: string, error: unknown) => console.warn(`${LOG_PREFIX} ${failure}:`, error);

export interface DebuggedStore {
  getState: () => unknown;
  getInitialState?: () => unknown;
  /**
   * The literal true asks for the whole state to be replaced, not merged.
   */
  setState?: (state: unknown, replaces: true) => void;
}

type StoreSource = DebuggedStore | (() => DebuggedStore);
export type StoreModules = Record<string, () => Promise<object>>;

/**
 * Functions are accepted too, since a store hook can carry getState as a property.
 */
const hasState = (value: unknown): value is DebuggedStore =>
  (typeof value === "object" || typeof value === "function") && value !== null && "getState" in value;

/** useThemeStore is listed as "theme". */
const getStoreName = (exportName: string) =>
  lowerFirst(exportName.replace(/^(use|get)(?=[A-Z])/, "").replace(/Store$/, ""));

export function createStoreRegistry(modules: StoreModules) {
  // Entries are added but not removed or replaced, so a second refresh only brings in names that
  // were missing. Getters are kept as functions.
  const stores = new Map<string, StoreSource>();

  async function loadModule(load: () => Promise<object>): Promise<void> {
    let exported: object;
    try {
      exported = await load();
    } catch (error) {
      warnOf("Failed to load store module", error);
      return;
    }
    for (const [exportName, value] of Object.entries(exported)) {
      // Judged by type and name alone. The getter isn't called here, as its store may not exist
      // yet.
      const isGetter = typeof value === "function" && exportName.startsWith("get");
      if (!exportName.endsWith("Store") || !(hasState(value) || isGetter)) continue;
      const name = getStoreName(exportName);
      // Exports that shorten to the same name, such as useThemeStore and themeStore, share one
      // entry: the first to arrive keeps it.
      if (name && !stores.has(name)) stores.set(name, value);
    }
  }

  function resolve(name: string): DebuggedStore | undefined {
    const source = stores.get(name);
    // An unknown name gives undefined, and a store is returned as it is. What remains is a getter,
    // called anew on each lookup.
    if (!source || hasState(source)) return source;
    try {
      return source();
    } catch (error) {
      warnOf("Failed to resolve store", error);
      return undefined;
    }
  }

  const list = () => [...stores.keys()].sort();

  return {
    list,
    isEmpty: () => stores.size === 0,
    async refresh(): Promise<void> {
      const loaders = Object.values(modules);
      if (loaders.length === 0) console.warn(`${LOG_PREFIX} No store modules found.`);
      try {
        // loadModule catches a failed import itself, so one rejected module doesn't end the wait
        // for the others.
        await Promise.all(loaders.map(loadModule));
      } catch (error) {
        warnOf("Failed to build store registry", error);
      }
    },
    get(name: string): unknown {
      if (!stores.has(name)) {
        console.warn(`${LOG_PREFIX} Store "${name}" not found. Use stores.list() to see available stores.`);
        return undefined;
      }
      const store = resolve(name);
      if (!store) console.warn(`${LOG_PREFIX} Store "${name}" is not initialized yet.`);
      return store?.getState();
    },
    getAll(): Record<string, unknown> {
      const resolved = list().map((name) => [name, resolve(name)] as const);
      return Object.fromEntries(resolved.flatMap(([name, store]) => (store ? [[name, store.getState()]] : [])));
    },
    /** Returns the names of the stores that could be reset. */
    reset(): string[] {
      return list().filter((name) => {
        const store = resolve(name);
        if (!store?.setState || !store.getInitialState) return false;
        try {
          // A store that throws is left out of the returned names, and the loop goes on to the
          // next.
          store.setState(store.getInitialState(), true);
          return true;
        } catch (error) {
          warnOf(`Failed to reset store "${name}"`, error);
          return false;
        }
      });
    },
  };
}
