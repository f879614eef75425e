/*
 * Stores analytics events in the host settings until the service accepts them, so that they
 * survive a restart. Queuing appends an entry with its time and version; sending passes the
 * eligible entries to the tracking plan and removes those that were accepted. An event can also be
 * tracked directly, without the queue.
 */
import { randomUUID } from "node:crypto";
import { app } from "electron";
import type { AnalyticsProperties } from "../contract";
import { hostSettings } from "../launch/host-settings";
import type { AnalyticsEvent } from "./analytics-client";
import { desktopAnalytics } from "./desktop-analytics";
import { getNumericCore } from "./event-context";

/** An event that outlives a crash of the application. */
export interface PendingEvent {
  id: string;
  eventType: string;
  eventProperties?: AnalyticsProperties;
  /** When it happened. */
  time: number;
  appVersion: string;
  /** The session that deferred it to a later launch. */
  heldBySession?: string;
}

/**
 * Drawn once per process, so a held entry is skipped by the process that queued it and sent by a
 * later one.
 */
const SESSION = randomUUID();
/** Caps the queue, which is never drained while analytics is disabled. */
const MAX_ENTRIES = 200;

const readAll = () => hostSettings.get("PendingAnalyticsEvents") ?? [];
/**
 * Reads the list again at the moment of removal, so entries queued while requests were running are
 * kept.
 */
const removeAll = (ids: string[]) =>
  hostSettings.set(
    "PendingAnalyticsEvents",
    readAll().filter(({ id }) => !ids.includes(id)),
  );

export const removePendingEvent = (id: string): void => removeAll([id]);

/** Returns the new entry's id. */
export function queuePendingEvent(event: AnalyticsEvent, { holdUntilRelaunch = false } = {}): string {
  const entry: PendingEvent = {
    id: randomUUID(),
    eventType: event.event_type,
    eventProperties: event.event_properties,
    time: Date.now(),
    appVersion: app.getVersion(),
    ...(holdUntilRelaunch && { heldBySession: SESSION }),
  };
  // With 200 entries stored, the next one pushes out the oldest.
  hostSettings.set("PendingAnalyticsEvents", [...readAll(), entry].slice(-MAX_ENTRIES));
  return entry.id;
}

/** Resolves to whether the event was delivered. */
export async function trackDesktopEvent(
  { event_type, event_properties }: AnalyticsEvent,
  { time, appVersion }: { time?: number; appVersion?: string } = {},
): Promise<boolean> {
  const { plan, getUserId } = desktopAnalytics;
  if (!plan.isLoaded) return false;
  const version = appVersion ? { app_version_semver: getNumericCore(appVersion) } : {};
  try {
    // An absent time or version is left out instead of passed as undefined, which would override
    // the client's current time.
    const delivery = await plan.track(
      getUserId(),
      { event_type, event_properties: { ...version, ...event_properties } },
      { ...(time && { time }), ...(appVersion && { app_version: appVersion }) },
    );
    // An opted-out client yields undefined, which counts as undelivered, so a queued event stays.
    return delivery !== undefined && delivery.code >= 200 && delivery.code < 300;
  } catch (error) {
    console.error(`Failed to track ${event_type}:`, error);
    return false;
  }
}

/** What wasn't delivered stays for a later attempt. */
export async function sendPendingEvents(): Promise<void> {
  const { plan, isDisabled } = desktopAnalytics;
  if (!plan.isLoaded || isDisabled()) return;
  const entries = readAll().filter(({ heldBySession }) => heldBySession !== SESSION);
  if (entries.length === 0) return;
  try {
    // Each call turns its own failure into false, so one failed event doesn't hide the results of
    // the others.
    const deliveries = entries.map(({ eventType, eventProperties, time, appVersion }) =>
      trackDesktopEvent({ event_type: eventType, event_properties: eventProperties }, { time, appVersion }),
    );
    await plan.flush();
    const delivered = await Promise.all(deliveries);
    // Results keep the order of the entries: [false, true] removes only the second.
    removeAll(entries.filter((_, at) => delivered[at]).map(({ id }) => id));
  } catch (error) {
    console.error("Failed to send pending analytics events:", error);
  }
}
