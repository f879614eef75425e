import { mkdirSync, readFileSync, renameSync, writeFileSync } from "node:fs";
import { dirname, join } from "node:path";
import { app } from "electron";
import type { PendingEvent } from "../analytics/pending-events";
import type { AutoAwayInterval } from "../presence/auto-away-intervals";

/** What the host remembers between launches. */
export interface HostSettings {
  AutoAwayInterval: AutoAwayInterval;
  AnalyticsDisabledForInternalUser: boolean;
  AnalyticsDeviceId: string;
  LastVersion: string;
  PendingAnalyticsEvents: PendingEvent[];
}

const getFile = () => join(app.getPath("userData"), "host-settings.json");

function readAll(): Partial<HostSettings> {
  try {
    return JSON.parse(readFileSync(getFile(), "utf8"));
  } catch {
    return {};
  }
}

export const hostSettings = {
  get: <Name extends keyof HostSettings>(name: Name): HostSettings[Name] | undefined => readAll()[name],
  set<Name extends keyof HostSettings>(name: Name, value: HostSettings[Name]): void {
    const file = getFile();
    const draft = `${file}.new`;
    try {
      mkdirSync(dirname(file), { recursive: true });
      // Renamed into place, so that a crash while writing leaves the old settings.
      writeFileSync(draft, JSON.stringify({ ...readAll(), [name]: value }, null, 2));
      renameSync(draft, file);
    } catch (error) {
      // A full disk is no reason not to start.
      console.error(`Failed to store ${name}:`, error);
    }
  },
};
