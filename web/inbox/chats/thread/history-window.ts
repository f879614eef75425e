/** A loaded thread of a chat and the ids of its events, oldest first. */
export interface LoadedThread {
  id: string;
  eventIds: readonly string[];
}

/**
 * The oldest rendered event. It is named by id, so that it stays put when new events are appended and when a
 * refetch brings older ones.
 */
export interface WindowStart {
  threadId: string;
  /** Absent when the thread has no events. */
  eventId: string | undefined;
}

/** How many of its thread's events precede the start; undefined when the start is no longer among them. */
export function countHiddenEvents(eventIds: readonly string[], { eventId }: WindowStart): number | undefined {
  if (eventId === undefined) return eventIds.length === 0 ? 0 : undefined;
  const index = eventIds.lastIndexOf(eventId);
  return index === -1 ? undefined : index;
}

/** Moves the start back by `count` events, into older threads too; without a valid start, from the newest event. */
export function extendWindow(
  threads: readonly LoadedThread[],
  start: WindowStart | undefined,
  count: number,
): WindowStart | undefined {
  const getEventIds = (index: number) => threads[index]?.eventIds ?? [];
  let at = threads.findIndex((thread) => thread.id === start?.threadId);
  let hiddenCount = start && at !== -1 ? countHiddenEvents(getEventIds(at), start) : undefined;
  if (hiddenCount === undefined) {
    at = threads.length - 1;
    hiddenCount = getEventIds(at).length;
  }
  let missing = count;
  while (missing > hiddenCount && at > 0) {
    missing -= hiddenCount;
    at--;
    hiddenCount = getEventIds(at).length;
  }
  const thread = threads[at];
  return thread && { threadId: thread.id, eventId: thread.eventIds[Math.max(0, hiddenCount - missing)] };
}
