import type { QueryClient, QueryKey } from "@tanstack/react-query";
import { hashQueryKey } from "./query-client.instance";

/** The cached data of a key. Neither fetches nor subscribes. */
export function readEntityData<Data>(client: QueryClient, key: QueryKey): Data | undefined {
  return client.getQueryCache().get<Data>(hashQueryKey(key))?.state.data;
}
