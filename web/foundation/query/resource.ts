import {
  type MutationFunctionContext,
  type QueryKey,
  queryOptions,
  type UseMutationOptions,
  type UseQueryOptions,
  useMutation,
  useQuery,
  useSuspenseQuery,
} from "@tanstack/react-query";
import { useRef } from "react";
import { pickChanges } from "../changes/apply-changes";
import type { Attempt } from "../http/create-once";
import { cacheResponse, type Merge, patchQuery, setQuery } from "./cache-writes";
import { type Freshness, getTimes } from "./freshness";
import type { Patch } from "./patch-log";
import { queryClient } from "./query-client.instance";
import { readEntityData } from "./read-entity-data";
import { ensureQuery, invalidateQuery, isFetchingQuery, removeQuery } from "./single-query";

/** The options that a caller may add to a predefined query. */
export type HookOptions<Data> = Omit<UseQueryOptions<Data, Error, Data, QueryKey>, "queryKey" | "queryFn">;

interface EntityQueryOptions<Entity, Id> {
  getKey: (id: Id) => QueryKey;
  /** Fetches one entity, throwing the service's error. */
  fetch: (id: Id) => Promise<Entity>;
  /** For records that say how new they are. Applies to `set` and to the record's own responses. */
  merge?: Merge<Entity>;
  freshness: Freshness;
}

/** Creates the queries, hooks and cache functions for one kind of entity. */
export function createEntityQuery<Entity, Id = string>({
  getKey,
  fetch,
  merge,
  freshness,
}: EntityQueryOptions<Entity, Id>) {
  const read = (id: Id) => readEntityData<Entity>(queryClient(), getKey(id));
  async function fetchAndMerge(id: Id): Promise<Entity> {
    const fetched = await fetch(id);
    const cached = read(id);
    return merge && cached !== undefined ? merge(cached, fetched) : fetched;
  }
  const times = getTimes(freshness);
  const getOptions = (id: Id) => queryOptions({ queryKey: getKey(id), queryFn: () => fetchAndMerge(id), ...times });
  const invalidate = (id: Id) => invalidateQuery(getKey(id));
  const fetchNow = (id: Id) => queryClient().fetchQuery({ ...getOptions(id), staleTime: 0 });
  return {
    getKey,
    getOptions,
    useQuery: (id: Id, options?: HookOptions<Entity>) => useQuery({ ...getOptions(id), ...options }),
    /** A part of the entity. Its component renders only when that part changes. */
    useSelection: <Selection>(id: Id, select: (entity: Entity) => Selection, options?: { enabled?: boolean }) =>
      useQuery({ ...getOptions(id), ...options, select }),
    useSuspenseQuery: (id: Id) => useSuspenseQuery(getOptions(id)),
    /** The cached entity, fetched when it is missing or was invalidated. If it is merely old, it is also refreshed. */
    ensure: (id: Id) => ensureQuery(getOptions(id)),
    /** A fresh read, whatever is cached. */
    fetch: fetchNow,
    prefetch: (id: Id) => queryClient().prefetchQuery(getOptions(id)),
    read,
    /** What a user has changed, as `rebaseUpdate` describes. Without `opened`, it has followed the cache. */
    async rebase<Update extends object>(id: Id, edited: Update, opened?: Partial<Update>): Promise<Partial<Update>> {
      const before = opened ?? (read(id) as Partial<Update> | undefined);
      if (!before) return edited;
      const changes = pickChanges(before, edited);
      // What is changed at once takes no further request.
      if (!opened && !Object.values(changes).some((value) => typeof value === "object")) return changes;
      // Only a save needs it, so the first screen does without.
      const { rebaseUpdate } = await import("../changes/rebase-update");
      return rebaseUpdate<Update>(before, edited, () => fetchNow(id) as Promise<Partial<Update>>, id);
    },
    /** Caches the whole entity as the server sent it. To change what is cached, use `update`. */
    set: (id: Id, entity: Entity): void => setQuery(getKey(id), entity, merge),
    /** Patches the entity, by the rules of `patchQuery`. What isn't cached is left to its next reader. */
    update(id: Id, patch: Patch<Entity>): void {
      if (!patchQuery(getKey(id), patch) && !isFetchingQuery(getKey(id))) void invalidate(id);
    },
    invalidate,
    remove: (id: Id) => removeQuery(getKey(id)),
  };
}

interface ListQueryOptions<Entity, Id> {
  key: QueryKey;
  /** Fetches every entity of the list, throwing the service's error. */
  fetch: () => Promise<Entity[]>;
  getId: (entity: Entity) => Id;
  /** Where each entity of the response is cached. */
  setEntity: (id: Id, entity: Entity) => void;
  freshness: Freshness;
}

/** A list holds ids alone; each entity is cached once, under its own key, for every list that shows it. */
export function createListQuery<Entity, Id = string>({
  key,
  fetch,
  getId,
  setEntity,
  freshness,
}: ListQueryOptions<Entity, Id>) {
  const options = queryOptions({
    queryKey: key,
    queryFn: () =>
      cacheResponse(fetch(), (entities) =>
        entities.map((entity) => {
          const id = getId(entity);
          setEntity(id, entity);
          return id;
        }),
      ),
    ...getTimes(freshness),
  });
  const read = () => readEntityData<Id[]>(queryClient(), key);
  const invalidate = () => invalidateQuery(key);
  return {
    key,
    options,
    useQuery: (hookOptions?: HookOptions<Id[]>) => useQuery({ ...options, ...hookOptions }),
    useSuspenseQuery: () => useSuspenseQuery(options),
    ensure: () => ensureQuery(options),
    fetch: () => queryClient().fetchQuery({ ...options, staleTime: 0 }),
    prefetch: () => queryClient().prefetchQuery(options),
    read,
    getId,
    /** Fetches every entity, past the cache. */
    fetchAll: fetch,
    set: (ids: Id[]): void => setQuery(key, ids),
    /** Adds the id to the cached list. Does nothing if there is none, since a partial list would look complete. */
    async addId(id: Id): Promise<void> {
      const isCached = patchQuery<Id[]>(key, (ids) => (ids.includes(id) ? ids : [...ids, id]));
      if (!isCached && !isFetchingQuery(key)) await invalidate();
    },
    removeId(id: Id): void {
      patchQuery<Id[]>(key, (ids) => (ids.includes(id) ? ids.filter((other) => other !== id) : ids));
    },
    invalidate,
  };
}

export type MutationHookOptions<Result, Variables, Context = unknown> = Omit<
  UseMutationOptions<Result, Error, Variables, Context>,
  "mutationFn"
>;

interface MutationHookParts<Result, Variables> {
  /** Lets other components see whether this mutation is pending. */
  mutationKey?: QueryKey;
  /** Mutations of one scope run one after another, so that the last change is also the last response. */
  scope?: string;
  /** Its variables hold a token or a password, so the cache drops the mutation as soon as nobody observes it. */
  hasSecret?: boolean;
  /** Sends the change, throwing the service's error. What it creates belongs to the form that uses the hook. */
  mutationFn: (variables: Variables, attempt: Attempt) => Promise<Result>;
  /** Puts the change into the caches, before the caller's own `onSuccess`. */
  onSuccess?: (result: Result, variables: Variables) => unknown;
}

/** Creates a mutation hook that updates the caches before calling the caller's callbacks. */
export function createMutationHook<Result, Variables = void>({
  mutationKey,
  scope,
  hasSecret,
  mutationFn,
  onSuccess,
}: MutationHookParts<Result, Variables>) {
  return <Context = unknown>(options?: MutationHookOptions<Result, Variables, Context>) => {
    const attempt = useRef<unknown>(undefined);
    return useMutation({
      mutationKey,
      ...(scope && { scope: { id: scope } }),
      ...(hasSecret && { gcTime: 0 }),
      ...options,
      mutationFn: (variables: Variables) => mutationFn(variables, attempt),
      onSuccess: async (
        result: Result,
        variables: Variables,
        onMutateResult: Context,
        context: MutationFunctionContext,
      ) => {
        await onSuccess?.(result, variables);
        await options?.onSuccess?.(result, variables, onMutateResult, context);
      },
    });
  };
}
