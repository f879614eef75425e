import { useState, useTransition } from "react";
import { readThreadEventIds, useThreadEventIds } from "@/services/agent-chat/threads/thread-events";
import { countHiddenEvents, extendWindow, type WindowStart } from "./history-window";

/** Most events are taller, so this many pixels per event fill the screen. If not, the feed asks for more. */
const EVENT_HEIGHT = 70;
/** Enough to stay ahead of a reader who scrolls up, and little enough for a short task. */
const SCREENS_PER_STEP = 3;

/** What the header and the message box take of the window, at least. */
const FRAME_HEIGHT = 180;

const getEventsPerScreen = () => Math.max(1, Math.ceil((window.innerHeight - FRAME_HEIGHT) / EVENT_HEIGHT));

/**
 * Which part of a chat's loaded history is rendered: the events that fill the screen, and older ones as the reader
 * scrolls up. So opening a chat costs the same however long its history is.
 */
export function useHistoryWindow(chatId: string, threadIds: readonly string[]) {
  const getThreads = () => threadIds.map((id) => ({ id, eventIds: readThreadEventIds(chatId, id) }));
  const getFirstScreen = () => extendWindow(getThreads(), undefined, getEventsPerScreen());

  const [start, setStart] = useState<WindowStart | undefined>(getFirstScreen);
  const [isExtending, startExtending] = useTransition();
  const firstThread = start ? threadIds.indexOf(start.threadId) : -1;
  const eventIds = useThreadEventIds(chatId, start?.threadId ?? "");
  const hiddenCount = start && firstThread !== -1 ? countHiddenEvents(eventIds, start) : undefined;

  if (hiddenCount === undefined) {
    const next = getFirstScreen();
    if (next?.threadId !== start?.threadId || next?.eventId !== start?.eventId) setStart(next);
  }

  return {
    /** Oldest first, each with the number of its oldest events that are left out. */
    renderedThreads:
      hiddenCount === undefined
        ? []
        : threadIds.slice(firstThread).map((id, index) => ({ id, hiddenCount: index === 0 ? hiddenCount : 0 })),
    hasHiddenEvents: firstThread > 0 || (hiddenCount ?? 0) > 0,
    isExtending,
    extend: () =>
      startExtending(() => setStart(extendWindow(getThreads(), start, SCREENS_PER_STEP * getEventsPerScreen()))),
  };
}
