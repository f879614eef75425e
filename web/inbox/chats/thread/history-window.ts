/** A loaded thread of a chat and how many events it holds. */
export interface ThreadLength {
  id: string;
  eventCount: number;
}

/**
 * The oldest event that is drawn. It stands still while events are added at the end, so that nothing goes away
 * which is on screen.
 */
export interface WindowStart {
  threadId: string;
  /** How many events of the thread stay undrawn. */
  hiddenCount: number;
}

/** Moves the start back by that many events, through older threads too; without a start, from the newest event. */
export function extendWindow(
  threads: readonly ThreadLength[],
  start: WindowStart | undefined,
  count: number,
): WindowStart | undefined {
  let at = threads.findIndex((thread) => thread.id === start?.threadId);
  let hiddenCount = start?.hiddenCount ?? 0;
  if (at === -1) {
    at = threads.length - 1;
    hiddenCount = threads[at]?.eventCount ?? 0;
  }
  let missing = count;
  while (missing > hiddenCount && at > 0) {
    missing -= hiddenCount;
    at--;
    hiddenCount = threads[at]?.eventCount ?? 0;
  }
  const thread = threads[at];
  return thread && { threadId: thread.id, hiddenCount: Math.max(0, hiddenCount - missing) };
}

/** The threads that are drawn, oldest first, with the number of events that each keeps back. */
export function getRenderedThreads(
  threadIds: readonly string[],
  start: WindowStart | undefined,
): { id: string; hiddenCount: number }[] {
  const first = Math.max(0, start ? threadIds.indexOf(start.threadId) : 0);
  return threadIds.slice(first).map((id) => ({ id, hiddenCount: id === start?.threadId ? start.hiddenCount : 0 }));
}

export function hasHiddenEvents(threadIds: readonly string[], start: WindowStart | undefined): boolean {
  return start !== undefined && (start.hiddenCount > 0 || threadIds.indexOf(start.threadId) > 0);
}

/** The one of two starts that shows more. */
export function getOlderStart(
  threads: readonly ThreadLength[],
  a: WindowStart | undefined,
  b: WindowStart | undefined,
): WindowStart | undefined {
  if (!a || !b) return a ?? b;
  if (a.threadId === b.threadId) return a.hiddenCount < b.hiddenCount ? a : b;
  return threads.find(({ id }) => id === a.threadId || id === b.threadId)?.id === a.threadId ? a : b;
}
