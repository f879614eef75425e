/*
 * Keeps short-lived records as JSON text in the first kind of storage that works. The stores form
 * a list that `run` goes through: a store that throws is dropped and the same operation is
 * repeated on the next. Once the list is empty, a store that remembers nothing takes over, so
 * saving does nothing and reading gives an empty record.
 */
import { readCookies, writeCookie } from "@/foundation/storage/cookies";

const LIFETIME_IN_SECONDS = 30 * 60;

interface KeyValueStore {
  get: (key: string) => string | null;
  set: (key: string, value: string) => void;
  remove: (key: string) => void;
  /** Logged when the store fails and the next one takes over. */
  failoverMessage: string;
}

function createLocalStore(storage: Storage): KeyValueStore {
  return {
    get: (key) => storage.getItem(key),
    set: (key, value) => storage.setItem(key, value),
    remove: (key) => storage.removeItem(key),
    failoverMessage: "LocalStorage: failing over CookieStorage",
  };
}

const cookieStore: KeyValueStore = {
  get: (key) => readCookies()[key] ?? null,
  set: (key, value) => writeCookie(key, value, { maxAge: LIFETIME_IN_SECONDS, sameSite: "None" }),
  // A maximum age of 0 makes the browser delete the cookie. The other attributes match those it
  // was set with.
  remove: (key) => writeCookie(key, "", { maxAge: 0, sameSite: "None" }),
  failoverMessage: "CookieStorage: failing over DummyStorage",
};

const dummyStore: KeyValueStore = {
  get: () => null,
  set: () => {},
  remove: () => {},
  failoverMessage: "DummyStorage: ignore failover",
};

function openStores(forceLocalStorage: boolean): KeyValueStore[] {
  if (!forceLocalStorage) return [cookieStore];
  try {
    // Merely reading the global `localStorage` can throw when the browser blocks storage, so it
    // has to happen inside the `try`.
    return [createLocalStore(localStorage), cookieStore];
  } catch {
    console.warn("Can't use localStorage. Using CookieStorage instead.");
    return [cookieStore];
  }
}

function parseRecord(text: string) {
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}

export interface RecordStorage<Stored extends object> {
  save: (key: string, record: Stored) => void;
  /** Reads and deletes a record; a missing one reads as empty. */
  take: (key: string) => Partial<Stored>;
}

/** Stores sign-in state across the redirect. If one kind of storage fails, falls back to the next. */
export function createRecordStorage<Stored extends object>({ forceLocalStorage = false } = {}): RecordStorage<Stored> {
  const stores = openStores(forceLocalStorage);

  function run<Result>(operation: (store: KeyValueStore) => Result): Result {
    const store = stores[0] ?? dummyStore;
    try {
      return operation(store);
    } catch (error) {
      console.warn(store.failoverMessage, error);
      // The store stays dropped for the life of this record storage, so later calls start at its
      // successor: [local, cookie] becomes [cookie].
      stores.shift();
      return run(operation);
    }
  }

  return {
    save: (key, record) => run((store) => store.set(key, JSON.stringify(record))),
    take(key) {
      const text = run((store) => store.get(key));
      // Removal comes before parsing, so a record can be taken once even if its text is malformed.
      run((store) => store.remove(key));
      return text ? parseRecord(text) : {};
    },
  };
}
