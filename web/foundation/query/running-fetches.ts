import type { Query } from "@tanstack/react-query";
import { noop } from "../async/noop";

/** A change of cached data. It may be applied to a response that already has it, so it must be idempotent. */
export type Patch<Data> = (data: Data) => Data;

/** What has happened to a query since its request was sent, which the response can't be trusted to know. */
interface RunningFetch {
  patches: Patch<unknown>[];
  /** The query was invalidated in a way that this response doesn't settle. */
  isOutdated: boolean;
}

const runningFetches = new WeakMap<object, RunningFetch>();

export const getRunningFetch = (query: Query): RunningFetch | undefined => runningFetches.get(query);

export const applyPatches = <Data>(data: Data, patches: readonly Patch<Data>[]): Data =>
  patches.reduce((patched, patch) => patch(patched), data);

/** Runs a query's fetch (of a paged list: all its pages) and replays over the result what was patched meanwhile. */
export async function trackFetch<Data>(query: Query, fetch: () => Data | Promise<Data>): Promise<Data> {
  const { fetchMeta, isInvalidated, status } = query.state;
  // One more page doesn't refresh the earlier ones. After an error the mark only says that the last request failed.
  const isOutdated = Boolean(fetchMeta?.fetchMore) && isInvalidated && status !== "error";
  const running: RunningFetch = { patches: [], isOutdated };
  runningFetches.set(query, running);
  try {
    const data = await fetch();
    return data === undefined ? data : (applyPatches<unknown>(data, running.patches.splice(0)) as Data);
  } catch (error) {
    if (runningFetches.get(query) === running) runningFetches.delete(query);
    throw error;
  }
}

/** Ends the tracking once the response is in the cache. An outdated response is shown, but doesn't count as fresh. */
export function finishFetch(query: Query): void {
  const running = runningFetches.get(query);
  if (!running) return;
  runningFetches.delete(query);
  // The cache stores a response a few microtasks after it has arrived.
  if (running.patches.length > 0) query.setData(applyPatches(query.state.data, running.patches), { manual: true });
  if (!running.isOutdated) return;
  query.invalidate();
  // A failure is kept in the query's state, where its observers see it.
  if (query.isActive()) query.fetch().catch(noop);
}
