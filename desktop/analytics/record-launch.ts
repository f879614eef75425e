/*
 * Queues a launch event at each start and an update event when the stored version differs from the
 * running one.
 */
import { app } from "electron";
import { hostSettings } from "../launch/host-settings";
import { queuePendingEvent } from "./pending-events";
import { DesktopEvent } from "./tracking-plan";

/** Sent once the page has identified the user. */
export function recordLaunch(): void {
  const version = app.getVersion();
  const previous = hostSettings.get("LastVersion");
  queuePendingEvent({ event_type: DesktopEvent.appLaunched });
  if (previous === version) return;
  hostSettings.set("LastVersion", version);
  // Without a stored version there is nothing to compare, so the version is saved but no update is
  // reported.
  if (!previous) return;
  queuePendingEvent({
    event_type: DesktopEvent.updateInstallCompleted,
    event_properties: { previous_version: previous },
  });
}
