/*
 * Supplies the device id, the application version and a plugin that adds them to events together
 * with the operating system. The id is created on first need and kept in the host settings. The
 * plugin reads id and version once, when it is created, and returns a copy of each event.
 */
import { randomUUID } from "node:crypto";
import { release } from "node:os";
import { app } from "electron";
import type { AnalyticsContext } from "../contract";
import { hostSettings } from "../launch/host-settings";
import type { EnrichmentPlugin } from "./analytics-client";

const IDENTIFICATIONS = ["$identify", "$groupidentify"];
const SYSTEM_NAMES: Partial<Record<NodeJS.Platform, string>> = { darwin: "macOS", win32: "Windows", linux: "Linux" };

/** The numeric part of a version, without the build suffix. */
export const getNumericCore = (version: string): string => version.match(/^\d+(\.\d+)*/)?.[0] ?? version;

/** Stays the same for as long as the application is installed. */
function getDeviceId(): string {
  const known = hostSettings.get("AnalyticsDeviceId");
  if (known) return known;
  const id = randomUUID();
  hostSettings.set("AnalyticsDeviceId", id);
  return id;
}

export const getAnalyticsContext = (): AnalyticsContext => ({ deviceId: getDeviceId(), appVersion: app.getVersion() });

/** Adds the device and application version to each event. */
export function createContextPlugin(): EnrichmentPlugin {
  const { deviceId, appVersion } = getAnalyticsContext();
  const system = SYSTEM_NAMES[process.platform] ?? process.platform;
  return {
    name: "desktop-context-plugin",
    enrich(event) {
      // The event is spread last so that its own values win: one queued before an update keeps the
      // version it was queued under.
      const enriched = {
        device_id: deviceId,
        platform: system,
        os_name: system,
        os_version: release(),
        app_version: appVersion,
        ...event,
      };
      if (IDENTIFICATIONS.includes(event.event_type)) return enriched;
      // For example, "0.12.2-v.1796227019" becomes "0.12.2". A version that doesn't start with a
      // digit stays whole.
      const app_version_semver = getNumericCore(enriched.app_version);
      return { ...enriched, event_properties: { app_version_semver, ...event.event_properties } };
    },
  };
}
