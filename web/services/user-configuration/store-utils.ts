import { configService } from "@/foundation/config/config.instance";
import { patchQuery } from "@/foundation/query/cache-writes";
import type { StoreRecord, StoreValue } from "./store.types";
import { createStoreKeys, type StoreKey } from "./store-keys";

/** First element of every cache key of this service. */
const USER_APP_CONFIGURATION = "user-app-configuration";

export const storeQueryKey = [USER_APP_CONFIGURATION, "store"];

/** The keys of the environment that the page runs in. */
export const getStoreKeys = () => createStoreKeys(configService().getEnvironment());

export function findStoreValue(store: StoreRecord, clientId: string, keyId: string): StoreValue | null {
  const block = store.data.find(({ client_id }) => client_id === clientId);
  return block?.values.find(({ key_id }) => key_id === keyId) ?? null;
}

interface WriteOptions {
  /** Changes that person's value only; values of others under the same key stay. */
  creatorId?: string;
}

/** Optimistically writes a value into the cached store. */
export function writeStoreValue(
  clientId: string,
  key: StoreKey,
  value: unknown,
  valueType: string,
  { creatorId }: WriteOptions = {},
): void {
  const isMatch = (entry: StoreValue) =>
    entry.key_id === key.KEY_ID && (creatorId === undefined || entry.creator_id === creatorId);
  const added: StoreValue = {
    ...(creatorId !== undefined && { creator_id: creatorId }),
    key_id: key.KEY_ID,
    key_name: key.NAME,
    value_type: valueType,
    value,
  };
  const writeInto = (values: StoreValue[]) =>
    values.some(isMatch) ? values.map((entry) => (isMatch(entry) ? { ...entry, value } : entry)) : [...values, added];

  patchQuery<StoreRecord>(storeQueryKey, ({ data, ...store }) => ({
    ...store,
    data: data.some(({ client_id }) => client_id === clientId)
      ? data.map((block) => (block.client_id === clientId ? { ...block, values: writeInto(block.values) } : block))
      : [...data, { client_id: clientId, values: [added] }],
  }));
}
