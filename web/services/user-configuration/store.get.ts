import { queryOptions, type UseQueryOptions, useQuery, useSuspenseQuery } from "@tanstack/react-query";
import { unwrap } from "@/foundation/http/api-client";
import { queryClient } from "@/foundation/query/query-client.instance";
import { readEntityData } from "@/foundation/query/read-entity-data";
import { storeClient } from "./store.instance";
import type { StoreRecord } from "./store.types";
import { storeQueryKey } from "./store-utils";

type StoreQueryOptions = Omit<
  UseQueryOptions<StoreRecord, Error, StoreRecord, typeof storeQueryKey>,
  "queryKey" | "queryFn"
>;

const options = queryOptions({ queryKey: storeQueryKey, queryFn: () => unwrap(storeClient().get()) });

/** Settings that follow the agent from device to device. */
export const storeQuery = {
  options,
  useQuery: (hookOptions?: StoreQueryOptions) => useQuery({ ...options, ...hookOptions }),
  useSuspenseQuery: () => useSuspenseQuery(options),
  ensure: () => queryClient().fetchQuery(options),
  read: () => readEntityData<StoreRecord>(queryClient(), storeQueryKey),
};
