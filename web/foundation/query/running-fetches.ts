import type { Query } from "@tanstack/react-query";
import { noop } from "../async/noop";
import { getNewestPatch, type LoggedPatch, replayPatches } from "./patch-log";

interface RunningFetch {
  /** The response can't be trusted to know what was patched after this. */
  lastKnownPatch: LoggedPatch;
  /** The query was invalidated in a way that this response doesn't settle. */
  isOutdated: boolean;
}

const runningFetches = new WeakMap<object, RunningFetch>();

export const getRunningFetch = (query: Query): RunningFetch | undefined => runningFetches.get(query);

/** Runs a query's fetch (of a paged list: all its pages) and replays over the result what was patched meanwhile. */
export async function trackFetch<Data>(query: Query, fetch: () => Data | Promise<Data>): Promise<Data> {
  const { fetchMeta, isInvalidated, status } = query.state;
  // One more page doesn't refresh the earlier ones. After an error the mark only says that the last request failed.
  const isOutdated = Boolean(fetchMeta?.fetchMore) && isInvalidated && status !== "error";
  const running: RunningFetch = { lastKnownPatch: getNewestPatch(), isOutdated };
  runningFetches.set(query, running);
  // This also rejects when the fetch is cancelled.
  query.promise?.catch(() => {
    if (runningFetches.get(query) === running) runningFetches.delete(query);
  });
  const data = await fetch();
  const { lastKnownPatch } = running;
  running.lastKnownPatch = getNewestPatch();
  return data === undefined ? data : replayPatches(query.queryHash, data, lastKnownPatch);
}

/** Ends the tracking once the response is in the cache. An outdated response is shown, but doesn't count as fresh. */
export function finishFetch(query: Query): void {
  const running = runningFetches.get(query);
  if (!running) return;
  runningFetches.delete(query);
  // The cache stores a response a few microtasks after it has arrived.
  const data = replayPatches(query.queryHash, query.state.data, running.lastKnownPatch);
  if (data !== query.state.data) query.setData(data, { manual: true });
  if (!running.isOutdated) return;
  query.invalidate();
  // A failure is kept in the query's state, where its observers see it.
  if (query.isActive()) query.fetch().catch(noop);
}
