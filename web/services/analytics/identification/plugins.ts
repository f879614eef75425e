/*
 * Builds plugins that add properties to analytics events before they are sent. Both go through one
 * factory, which passes identification events on unchanged. Values already on an event take
 * precedence over the added ones, because the event's own properties are spread last.
 */
import { pickBy } from "es-toolkit";
import { readSessionSource } from "../attribution/attribution-store";
import type { AnalyticsPlugin } from "../product/tracking-plan-client";

const IDENTIFICATIONS = ["$identify", "$groupidentify"];

function createEnrichment(name: string, enrich: AnalyticsPlugin["execute"]): AnalyticsPlugin {
  return {
    name,
    type: "enrichment",
    setup: async () => {},
    // Identify calls carry user or group properties, so event properties must not be mixed into
    // them.
    execute: async (event) => (IDENTIFICATIONS.includes(event.event_type) ? event : enrich(event)),
  };
}

/** Adds the desktop application's version to each event. */
export function createDesktopAppVersionPlugin(version: string): AnalyticsPlugin {
  // Keeps what precedes the first hyphen: "1.2.3-beta.1" gives "1.2.3", and a version without a
  // hyphen stays whole.
  const [core] = version.split("-");
  return createEnrichment("desktop-app-version-plugin", async (event) => ({
    ...event,
    event_properties: { app_version: version, app_version_semver: core, ...event.event_properties },
  }));
}

const SOURCE_FIELDS = [
  "referrer",
  "landing_page",
  "internal_campaign",
  "utm_source",
  "utm_campaign",
  "utm_medium",
  "utm_term",
  "utm_content",
];

/** Adds the browser session's traffic source to each event. */
export function createSessionSourcePlugin(): AnalyticsPlugin {
  // The source is read again for each event, so a change during the session shows up in later
  // events.
  return createEnrichment("session-source-plugin", async (event) => {
    try {
      const source = pickBy(
        readSessionSource(),
        (value, name) => Boolean(value) && SOURCE_FIELDS.includes(String(name)),
      );
      if (Object.keys(source).length === 0) return event;
      return { ...event, event_properties: { ...source, ...event.event_properties } };
    } catch {
      // A source that can't be read must not cost the event itself.
      return event;
    }
  });
}
