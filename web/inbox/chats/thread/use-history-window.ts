import { useEffect, useState, useTransition } from "react";
import { readThreadEventIds } from "@/services/agent-chat/threads/thread-events";
import { extendWindow, getOlderStart, getRenderedThreads, hasHiddenEvents, type WindowStart } from "./history-window";

/** Most events are taller, so the first ones fill the screen and no more: the click waits for them. */
const EVENT_HEIGHT = 70;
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
  if (isLost && threadIds.length > 0) {
    setStart(extendWindow(getThreads(), undefined, Math.ceil(window.innerHeight / EVENT_HEIGHT)));
  }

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
    renderedThreads: getRenderedThreads(threadIds, start),
    hasHiddenEvents: hasHiddenEvents(threadIds, start),
    isExtending,
    extend: () => startExtending(() => setStart((current) => extendWindow(getThreads(), current, EVENTS))),
  };
}
