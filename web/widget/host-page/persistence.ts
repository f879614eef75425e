import { isEqual, isPlainObject, mapValues, pickBy } from "es-toolkit";
import { parseJsonSafe } from "@/foundation/storage/json";
import type { InitialWidgetState } from "../store/base-state";
import type { WidgetStore } from "../store/widget-store";
import { getAtPath, setAtPath } from "./state-diff";

const LIFETIME = 30 * 24 * 60 * 60_000;

/** For each stored key: where its value is in the state, and what it is when nothing valid is stored. */
export type WidgetPersistenceSchema = Record<string, { path: string[]; default?: unknown }>;
export type PersistedValues = Record<string, unknown>;

interface PersistenceOptions {
  schema: WidgetPersistenceSchema;
  preSave?: (values: PersistedValues) => PersistedValues;
}

function readEntries(key: string): Record<string, unknown> {
  try {
    const entries = parseJsonSafe(localStorage.getItem(key));
    return isPlainObject(entries) ? entries : {};
  } catch (error) {
    // Browsers may deny a third-party frame its storage.
    console.warn(`Failed to read ${key}`, error);
    return {};
  }
}

/** A value of another shape than its default would break the views that read it. */
function hasShapeOf(value: unknown, fallback: unknown): boolean {
  if (fallback === null || fallback === undefined) return true;
  return value !== null && typeof value === typeof fallback && Array.isArray(value) === Array.isArray(fallback);
}

export function createWidgetPersistence(key: string, { schema, preSave = (values) => values }: PersistenceOptions) {
  let lastWritten: PersistedValues = {};

  function read(): PersistedValues {
    const entries = readEntries(key);
    return mapValues(schema, (field, name) => {
      const entry = entries[name];
      const isValid = isPlainObject(entry) && entry.expires >= Date.now() && hasShapeOf(entry.value, field.default);
      return isValid ? entry.value : field.default;
    });
  }

  /** Writes only the changed fields, each whole, over what is stored: another tab may have changed the others. */
  function write(snapshot: PersistedValues): void {
    const changed = pickBy(snapshot, (value, name) => !isEqual(value, lastWritten[name]));
    if (Object.keys(changed).length === 0) return;
    const expires = Date.now() + LIFETIME;
    const entries = mapValues(preSave({ ...read(), ...changed }), (value) => ({ value, expires }));
    try {
      localStorage.setItem(key, JSON.stringify(entries));
    } catch (error) {
      console.warn(`Failed to save ${key}`, error);
    }
    lastWritten = snapshot;
  }

  return {
    rehydrate(): InitialWidgetState {
      lastWritten = read();
      return Object.entries(schema).reduce<unknown>(
        (state, [name, { path }]) => setAtPath(state, path, lastWritten[name]),
        {},
      ) as InitialWidgetState;
    },
    persist<Store extends WidgetStore>(store: Store): Store {
      const takeSnapshot = () => mapValues(schema, ({ path }): unknown => getAtPath(store.getState(), path));
      // The defaults that the state adds to the stored values are no change.
      lastWritten = takeSnapshot();
      store.subscribe(() => write(takeSnapshot()));
      return store;
    },
    /** Calls back with each value that another tab writes to the field. */
    follow(name: string, onChange: (value: unknown) => void): void {
      globalThis.addEventListener?.("storage", (event) => {
        if (event.key !== key) return;
        const value = read()[name];
        if (isEqual(value, lastWritten[name])) return;
        // So that this tab doesn't write it again, over what is typed in the other one meanwhile.
        lastWritten = { ...lastWritten, [name]: value };
        onChange(value);
      });
    },
  };
}
