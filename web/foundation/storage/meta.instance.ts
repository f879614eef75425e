/*
 * Keeps a few small values in a given `Storage`: two ids as plain text, and the source of a visit
 * as JSON with an expiry time. Every value goes through a text entry bound to one key. Expiry is
 * checked only on reading, and that read also removes a stale record.
 */
import { singleton } from "../config/singleton";
import { MS_PER_HOUR } from "../format/milliseconds";
import { parseJsonSafe, StorageKeys } from "./json";

/** How long a visit stays attributed to each source. */
const ENTRANCE_SOURCES: Record<string, number> = {
  "email.weekly-summary": 8 * MS_PER_HOUR,
  "email.shared-report": 8 * MS_PER_HOUR,
};

interface EntranceSource {
  source: string;
  /** When the record expires, in milliseconds since the epoch. */
  timeToLive: number;
}

/**
 * The returned functions close over the storage and key and do not use `this`, so
 * createMetaStorage can hand them out under other names.
 */
function createTextEntry(storage: Storage, key: string) {
  return {
    get: () => storage.getItem(key),
    save: (value: string) => storage.setItem(key, value),
    clear: () => storage.removeItem(key),
  };
}

export function createMetaStorage(storage: Storage) {
  const deviceId = createTextEntry(storage, StorageKeys.META.FERNHOLT_DEVICE_ID);
  const accountId = createTextEntry(storage, StorageKeys.META.ACCOUNT_ID);
  const entranceSource = createTextEntry(storage, StorageKeys.META.ENTRANCE_SOURCE);

  return {
    getFernholtDeviceId: deviceId.get,
    saveFernholtDeviceId: deviceId.save,
    clearFernholtDeviceId: deviceId.clear,
    getAccountId: accountId.get,
    saveAccountId: accountId.save,
    clearAccountId: accountId.clear,
    /** Returns an error for an unknown source, and leaves the stored one unchanged. */
    saveEntranceSource({ source }: { source: string }): Error | null {
      // The own-property test keeps inherited names such as `toString` from passing as sources.
      const duration = Object.hasOwn(ENTRANCE_SOURCES, source) ? ENTRANCE_SOURCES[source] : undefined;
      if (duration === undefined) return new Error(`Source ${source} is not allowed to be saved in meta storage`);
      entranceSource.save(JSON.stringify({ source, timeToLive: Date.now() + duration } satisfies EntranceSource));
      return null;
    },
    getEntranceSource(): string | null {
      const text = entranceSource.get();
      if (text === null) return null;
      const record = parseJsonSafe<EntranceSource>(text);
      // The expiry moment itself already counts as expired. Invalid JSON arrives as null and is
      // cleared in the same way.
      if (record && record.timeToLive > Date.now()) return record.source;
      entranceSource.clear();
      return null;
    },
    clearEntranceSource: entranceSource.clear,
  };
}

export const metaStorage = singleton(() => createMetaStorage(localStorage));
