import { createContext, type ReactNode, use, useState } from "react";

/** A value that outlives the component that wrote it, such as a half-filled form. Writing renders nothing. */
export interface KeyedValue<T> {
  get: () => T | undefined;
  set: (value: T) => void;
  clear: () => void;
  destroy: () => void;
}

type KeyedValues = Map<string, KeyedValue<unknown>>;

const KeyedValuesContext = createContext<KeyedValues>(new Map());

/** One per widget, or a second preview would open with what was typed into the first. */
export function KeyedValuesProvider({ children }: { children: ReactNode }) {
  const [values] = useState<KeyedValues>(() => new Map());
  return <KeyedValuesContext value={values}>{children}</KeyedValuesContext>;
}

function createHandle(values: KeyedValues, key: string): KeyedValue<unknown> {
  let current: unknown;
  const handle: KeyedValue<unknown> = {
    get: () => current,
    set(value) {
      current = value;
      // A component may go on writing to a handle that it has destroyed.
      values.set(key, handle);
    },
    clear() {
      current = undefined;
    },
    destroy() {
      current = undefined;
      values.delete(key);
    },
  };
  values.set(key, handle);
  return handle;
}

export function useKeyedValue(): KeyedValues;
export function useKeyedValue<T>(key: string): KeyedValue<T>;
export function useKeyedValue(key?: string) {
  const values = use(KeyedValuesContext);
  if (key === undefined) return values;
  return values.get(key) ?? createHandle(values, key);
}
