/*
 * Turns crashes and freezes into analytics events that go through the queue of pending events.
 * Crashes of pages and child processes are queued and sent at once, whereas an exception in the
 * host is only queued. A freeze is queued when it starts, held for the next launch, and replaced
 * by an event with its duration if the window responds again. The open freeze is the only state
 * here and links the two window handlers.
 */
import {
  app,
  type BrowserWindow,
  type Details,
  type Event,
  type RenderProcessGoneDetails,
  type WebContents,
} from "electron";
import { queuePendingEvent, removePendingEvent, sendPendingEvents } from "../analytics/pending-events";
import { DesktopEvent } from "../analytics/tracking-plan";
import type { AnalyticsProperties } from "../contract";
import { isCrash } from "./crash-reasons";

interface Freeze {
  eventId: string;
  since: number;
  properties: AnalyticsProperties;
}

function recordCrash(process: string, reason: string, exitCode?: number): void {
  queuePendingEvent({
    event_type: DesktopEvent.appCrashed,
    event_properties: { process, reason, exit_code: exitCode },
  });
}

/**
 * Counts crashes and freezes, including those that the host doesn't survive. Returns a function that stops monitoring.
 */
export function monitorProcessHealth(window: BrowserWindow): () => void {
  let freeze: Freeze | null = null;

  // Listens on the application, so it counts crashed pages of other windows too, not just the one
  // passed in.
  function handlePageGone(_event: Event, _page: WebContents, { reason, exitCode }: RenderProcessGoneDetails): void {
    if (!isCrash(reason)) return;
    recordCrash("renderer", reason, exitCode);
    void sendPendingEvents();
  }
  function handleProcessGone(_event: Event, { type, reason, exitCode }: Details): void {
    if (!isCrash(reason)) return;
    // Electron capitalizes these types, so GPU is recorded as gpu, in line with renderer and main.
    recordCrash(type.toLowerCase(), reason, exitCode);
    void sendPendingEvents();
  }
  const handleException = (error: Error) => recordCrash("main", error.name);

  function handleUnresponsive(): void {
    // Keeps the first start time if the notice repeats, so the duration covers the whole freeze.
    if (freeze) return;
    const properties = { window_visible: window.isVisible(), window_focused: window.isFocused() };
    const event = { event_type: DesktopEvent.rendererUnresponsive, event_properties: properties };
    // Sent by the next run, should this one be killed before the page comes back.
    freeze = { eventId: queuePendingEvent(event, { holdUntilRelaunch: true }), since: Date.now(), properties };
  }
  function handleResponsive(): void {
    if (!freeze) return;
    const { eventId, since, properties } = freeze;
    freeze = null;
    // The held event has to go before the new one is queued, or the same freeze would be counted
    // twice.
    removePendingEvent(eventId);
    const duration_s = Math.round((Date.now() - since) / 1000);
    queuePendingEvent({
      event_type: DesktopEvent.rendererUnresponsive,
      event_properties: { ...properties, duration_s },
    });
    void sendPendingEvents();
  }

  app.on("render-process-gone", handlePageGone);
  app.on("child-process-gone", handleProcessGone);
  process.on("uncaughtExceptionMonitor", handleException);
  window.on("unresponsive", handleUnresponsive);
  window.on("responsive", handleResponsive);
  return () => {
    app.off("render-process-gone", handlePageGone);
    app.off("child-process-gone", handleProcessGone);
    process.off("uncaughtExceptionMonitor", handleException);
    // Calling a destroyed window would throw, so only the listeners on the application and process
    // are removed in that case.
    if (window.isDestroyed()) return;
    window.off("unresponsive", handleUnresponsive);
    window.off("responsive", handleResponsive);
  };
}
