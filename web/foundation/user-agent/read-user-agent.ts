import Bowser from "bowser";
import { memoize } from "../async/data";

export type DeviceKind = "desktop" | "mobile" | "tablet" | "unknown";

interface Part {
  /** "unknown" if the user agent string doesn't include it. */
  name: string;
  version?: string;
}

export interface UserAgentDetails {
  device: DeviceKind;
  system: Part;
  browser: Part;
}

const DEVICES: readonly DeviceKind[] = ["desktop", "mobile", "tablet"];
const BROWSER_NAMES: Record<string, string> = { "Microsoft Edge": "Edge" };

/** Parses a customer's user agent. Memoized, since lists repeat the same few strings. */
export const readUserAgent = memoize((userAgent: string | null | undefined): UserAgentDetails => {
  const { platform, os, browser } = Bowser.parse(userAgent || "unknown");
  const name = browser.name || "unknown";
  return {
    device: DEVICES.find((device) => device === platform.type) ?? "unknown",
    system: { name: os.name || "unknown", version: os.version || undefined },
    browser: { name: BROWSER_NAMES[name] ?? name, version: browser.version || undefined },
  };
});
