/*
 * Caches the help-desk settings, fetched through the settings client.
 */
import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import { applicationSettingsClient } from "./application-settings.instance";
import { applicationSettingsKeys } from "./application-settings.keys";
import type { ApplicationSettings } from "./help-desk.types";

/** Settings that apply to all help-desk users. */
export const applicationSettingsQuery = createEntityQuery<ApplicationSettings, void>({
  // The query takes no id, so the key is constant and all callers share a single cache entry.
  getKey: () => applicationSettingsKeys.get,
  fetch: () => unwrap(applicationSettingsClient().get()),
  freshness: "minute",
});
