import { type Query, QueryCache, QueryClient, type QueryKey } from "@tanstack/react-query";
import { singleton } from "../config/singleton";
import { isPassing } from "../http/api-error";
import { finishFetch, trackFetch } from "./running-fetches";

function sortMembers(_: string, value: unknown): unknown {
  if (typeof value !== "object" || value === null || Array.isArray(value)) return value;
  return Object.fromEntries(Object.entries(value).sort(([a], [b]) => (a < b ? -1 : 1)));
}

/** Hashes a key, ignoring the order of object properties. */
export function hashQueryKey(key: QueryKey): string {
  const isPlain = key.every((element) => typeof element !== "object" || element === null);
  return isPlain ? JSON.stringify(key) : JSON.stringify(key, sortMembers);
}

const RETRY_INTERVAL = 10_000;

/** What is on screen and couldn't be read during an outage is read again until that succeeds. */
const getRetryInterval = ({ state }: Pick<Query, "state">) => isPassing(state.error) && RETRY_INTERVAL;

/**
 * The one cache of server data. Nothing goes stale by age: what changes is pushed, written or invalidated.
 */
export const queryClient = singleton(
  () =>
    new QueryClient({
      queryCache: new QueryCache({ onSuccess: (_, query) => finishFetch(query as Query) }),
      defaultOptions: {
        queries: {
          retry: false,
          staleTime: Number.POSITIVE_INFINITY,
          gcTime: Number.POSITIVE_INFINITY,
          networkMode: "offlineFirst",
          refetchInterval: getRetryInterval,
          queryKeyHashFn: hashQueryKey,
          // The one hook that wraps a whole fetch, of plain and paged queries alike. Nothing is persisted.
          persister: (queryFn, context, query) => trackFetch(query, () => queryFn(context)),
        },
        mutations: { retry: false, networkMode: "offlineFirst" },
      },
    }),
);
