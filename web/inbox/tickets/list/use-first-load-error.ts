import { useState } from "react";

/**
 * The error of a list that hasn't loaded yet. A retry clears the query's own; keeping it stops the error page from
 * flickering and its back-off from restarting.
 */
export function useFirstLoadError(error: Error | null, listKey: string, hasLoaded: boolean): Error | null {
  const [failure, setFailure] = useState<{ listKey: string; error: Error }>();
  const isPast = hasLoaded || (!error && failure?.listKey !== listKey);
  if (isPast && failure) setFailure(undefined);
  else if (!isPast && error && error !== failure?.error) setFailure({ listKey, error });
  return isPast ? null : (error ?? failure?.error ?? null);
}
