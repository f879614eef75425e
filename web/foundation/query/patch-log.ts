/** A change of cached data. It may be applied to a response that already has it, so it must be idempotent. */
export type Patch<Data> = (data: Data) => Data;

/**
 * An entry of the log of all patches. Each knows only its successor: whoever sends a request keeps the newest entry, and
 * replays over the response what has followed. What no request refers to any more is garbage, so nobody clears the log.
 */
export interface LoggedPatch {
  /** The hash of the patched query's key. */
  hash: string;
  patch: Patch<unknown>;
  next?: LoggedPatch;
}

let newest: LoggedPatch = { hash: "", patch: (data) => data };

export const getNewestPatch = (): LoggedPatch => newest;

export function logPatch<Data>(hash: string, patch: Patch<Data>): void {
  newest.next = { hash, patch: patch as Patch<unknown> };
  newest = newest.next;
}

/** Applies what has been logged for a query after the given entry. */
export function replayPatches<Data>(hash: string, data: Data, after: LoggedPatch): Data {
  let patched: unknown = data;
  for (let entry = after.next; entry; entry = entry.next) if (entry.hash === hash) patched = entry.patch(patched);
  return patched as Data;
}
