import { isEqual } from "es-toolkit";
import { useCallback } from "react";
import type { DataRouter } from "react-router";
import { useRouter } from "../use-router";

/** A list repeats its parameter. Null, undefined, "" and an empty list remove it. */
export type SearchParamChanges = Record<string, string | number | readonly string[] | null | undefined>;

/** A function receives the parameters with all earlier changes applied, also those not yet in the URL. */
type Update = SearchParamChanges | ((current: URLSearchParams) => SearchParamChanges);

interface Batch {
  pathname: string;
  updates: Update[];
  push: boolean;
}

const batches = new WeakMap<DataRouter, Batch>();

function apply(params: URLSearchParams, update: Update): void {
  const changes = typeof update === "function" ? update(new URLSearchParams(params)) : update;
  for (const [name, value] of Object.entries(changes)) {
    const values = [value ?? []].flat().map(String).filter(Boolean);
    if (isEqual(values, params.getAll(name)) && values.length > 0) continue;
    params.delete(name);
    for (const entry of values) params.append(name, entry);
  }
}

function flush(router: DataRouter, { pathname, updates, push }: Batch): void {
  batches.delete(router);
  // While loaders run, an earlier write is not in the location yet.
  const target = router.state.navigation.location ?? router.state.location;
  // The user is on the way to another screen, and navigating now would cancel that.
  if (target.pathname !== pathname) return;

  const params = new URLSearchParams(target.search);
  const before = params.toString();
  for (const update of updates) apply(params, update);
  if (params.toString() === before) return;
  void router.navigate(
    { search: `?${params}`, hash: target.hash },
    { replace: !push, state: target.state, preventScrollReset: true },
  );
}

/** Returns a reader of the query string with the writes that haven't rendered yet, for a navigation that keeps it. */
export function useSearchReader(): () => string {
  const router = useRouter();
  return () => (router.state.navigation.location ?? router.state.location).search;
}

/**
 * The one way to change search parameters; read them with `useSearchParams`. Of two `setSearchParams` calls in one turn
 * only the last counts, whereas this gathers the changes of a turn, from any component, into one navigation. It replaces
 * the history entry unless one of them asks to `push`. The function is stable and causes no renders of its own.
 */
export function useSearchParamsWriter() {
  const router = useRouter();
  return useCallback(
    (update: Update, { push = false } = {}) => {
      const batch = batches.get(router) ?? { pathname: router.state.location.pathname, updates: [], push };
      if (!batches.has(router)) {
        batches.set(router, batch);
        queueMicrotask(() => flush(router, batch));
      }
      batch.updates.push(update);
      batch.push ||= push;
    },
    [router],
  );
}
