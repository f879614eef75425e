/*
 * Passes scroll requests to the archive list through a window event, so that sender and list
 * needn't know each other; with no listener mounted, a request is lost.
 */
import { useEffect, useEffectEvent } from "react";

const ARCHIVE_SCROLL = "archive-scroll";

/** Asks the archive list to bring a thread's row into view. */
export function requestArchiveScroll(threadId: string): void {
  window.dispatchEvent(new CustomEvent(ARCHIVE_SCROLL, { detail: { threadId } }));
}

export function useArchiveScrollRequests(onRequest: (threadId: string) => void): void {
  // The listener is attached once, yet calls the latest `onRequest`, which knows the current rows.
  const handleRequest = useEffectEvent(onRequest);
  useEffect(() => {
    const listener = (event: Event) => event instanceof CustomEvent && handleRequest(event.detail.threadId);
    window.addEventListener(ARCHIVE_SCROLL, listener);
    return () => window.removeEventListener(ARCHIVE_SCROLL, listener);
  }, []);
}
