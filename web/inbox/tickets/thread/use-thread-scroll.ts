/*
 * Calls the end scroller on mount, when a truthy trigger changes, when a new event deserves it and
 * when a running execution that has events in the thread ends. The last two compare the current
 * props with refs from the previous run, and each effect updates its ref after reading it. Callers
 * get the same scroller back for their own use.
 */
import { type RefObject, useEffect, useEffectEvent, useLayoutEffect, useRef } from "react";
import type { TicketEvent } from "@/services/fernholt/tickets/tickets.types";
import { getExecutionId } from "./events/thread-items";
import { useTicketFeedOptions } from "./ticket-feed-options";
import { getDistanceToEnd, useScrollToEnd } from "./use-scroll-to-end";

interface ThreadScrollOptions {
  events: readonly TicketEvent[];
  myId: string | undefined;
  runningExecutions: ReadonlySet<string>;
  scrollTrigger: unknown;
}

/** Decides when the thread scrolls to its end, and returns the function that does it. */
export function useThreadScroll(
  containerRef: RefObject<HTMLElement | null>,
  { events, myId, runningExecutions, scrollTrigger }: ThreadScrollOptions,
) {
  const { instantScrollOnMount } = useTicketFeedOptions();
  const scrollToEnd = useScrollToEnd(containerRef);

  // A layout effect runs before the browser paints, so an instant scroll shows no frame of the
  // thread's beginning.
  useLayoutEffect(() => scrollToEnd(instantScrollOnMount ? "instant" : "smooth"), [instantScrollOnMount, scrollToEnd]);

  useEffect(() => {
    if (scrollTrigger) scrollToEnd();
  }, [scrollTrigger, scrollToEnd]);

  // As an effect event it reads the latest props without being a dependency, so a change of `myId`
  // alone doesn't check the events again.
  const deservesScroll = useEffectEvent((event: TicketEvent): boolean => {
    const container = containerRef.current;
    // Events of a running execution don't scroll one by one; the effect on `runningExecutions`
    // scrolls once it ends.
    if (!container || runningExecutions.has(getExecutionId(event) ?? "")) return false;
    if (event.type !== "message") return event.type === "summary";
    // Somebody else's message doesn't pull the agent out of the history.
    return event.author.ID === myId || getDistanceToEnd(container) < container.clientHeight;
  });
  const lastEventId = useRef(events.at(-1)?.ID);
  useEffect(() => {
    // With the last seen event at index 4 of 7, events 5 and 6 are checked. If it's no longer in
    // the list, the index is -1 and `slice(-1)` checks just the newest event, not the whole
    // history.
    const seenIndex = events.findLastIndex(({ ID }) => ID === lastEventId.current);
    if (events.slice(seenIndex < 0 ? -1 : seenIndex + 1).some((event) => deservesScroll(event))) scrollToEnd();
    lastEventId.current = events.at(-1)?.ID;
  }, [events, scrollToEnd]);

  const wereRunning = useRef(runningExecutions);
  useEffect(() => {
    // When only `events` changed, the ref already holds the current set, so nothing counts as
    // ended.
    const ended = [...wereRunning.current].filter((id) => !runningExecutions.has(id));
    wereRunning.current = runningExecutions;
    if (ended.some((id) => events.some((event) => getExecutionId(event) === id))) scrollToEnd();
  }, [runningExecutions, events, scrollToEnd]);

  return scrollToEnd;
}
