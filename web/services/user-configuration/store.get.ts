import { queryOptions, type UseQueryOptions, useQuery, useSuspenseQuery } from "@tanstack/react-query";
import { Mutex } from "es-toolkit";
import { unwrap } from "@/foundation/http/api-client";
import { FRESHNESS } from "@/foundation/query/freshness";
import { queryClient } from "@/foundation/query/query-client.instance";
import { readEntityData } from "@/foundation/query/read-entity-data";
import { storeClient } from "./store.instance";
import type { StoreRecord } from "./store.types";
import { storeQueryKey } from "./store-utils";

type StoreQueryOptions = Omit<
  UseQueryOptions<StoreRecord, Error, StoreRecord, typeof storeQueryKey>,
  "queryKey" | "queryFn"
>;

const options = queryOptions({
  queryKey: storeQueryKey,
  queryFn: () => unwrap(storeClient().get()),
  ...FRESHNESS.fixed,
});

/** Settings that follow the agent from device to device. */
export const storeQuery = {
  options,
  useQuery: (hookOptions?: StoreQueryOptions) => useQuery({ ...options, ...hookOptions }),
  useSuspenseQuery: () => useSuspenseQuery(options),
  ensure: () => queryClient().fetchQuery(options),
  read: () => readEntityData<StoreRecord>(queryClient(), storeQueryKey),
};

const writes = new Mutex();

/**
 * Runs a write on a fresh copy of the store, after all earlier ones. A write replaces a whole entry, so one made from
 * the cache would undo what another window has saved.
 */
export async function withFreshStore<Result>(write: (store: StoreRecord) => Promise<Result>): Promise<Result> {
  await writes.acquire();
  try {
    return await write(await queryClient().fetchQuery({ ...options, staleTime: 0, retry: false }));
  } finally {
    writes.release();
  }
}
