import { useEffect, useState, useTransition } from "react";
import { readThreadEventIds } from "@/services/agent-chat/thread-events";
import { extendWindow, getDrawnThreads, getOlderStart, hasHiddenEvents, type WindowStart } from "./history-window";

/** Enough for the tallest screen, and few enough to be drawn in the frame after the click. */
const FIRST_EVENTS = 30;
const EVENTS = 200;
/** By then the first events are on screen. */
const FILL_DELAY = 50;

/**
 * Which part of a chat's loaded history is drawn: its newest events, and more as they are asked for. So opening
 * a chat costs the same however long its history is.
 */
export function useHistoryWindow(chatId: string, threadIds: readonly string[]) {
  const [start, setStart] = useState<WindowStart>();
  const [isExtending, startExtending] = useTransition();

  const getThreads = () => threadIds.map((id) => ({ id, eventCount: readThreadEventIds(chatId, id).length }));

  const isLost = !start || !threadIds.includes(start.threadId);
  if (isLost && threadIds.length > 0) setStart(extendWindow(getThreads(), undefined, FIRST_EVENTS));

  // biome-ignore lint/correctness/useExhaustiveDependencies: the threads are read when the time has come.
  useEffect(() => {
    if (isLost) return;
    const timer = setTimeout(() => {
      startExtending(() => {
        const threads = getThreads();
        setStart((current) => getOlderStart(threads, current, extendWindow(threads, undefined, EVENTS)));
      });
    }, FILL_DELAY);
    return () => clearTimeout(timer);
  }, [isLost, threadIds]);

  return {
    drawnThreads: getDrawnThreads(threadIds, start),
    hasHiddenEvents: hasHiddenEvents(threadIds, start),
    isExtending,
    extend: () => startExtending(() => setStart((current) => extendWindow(getThreads(), current, EVENTS))),
  };
}
