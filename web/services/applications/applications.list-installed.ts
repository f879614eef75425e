/*
 * Loads the installed applications into two kinds of cache entries: one list of ids and one record
 * per application. The list query stores the records first, then installs missing channel
 * applications and returns the ids with the new ones at the end.
 */
import { queryOptions } from "@tanstack/react-query";
import { getConfig } from "@/foundation/config/config.instance";
import { MS_PER_MINUTE } from "@/foundation/format/milliseconds";
import { unwrap } from "@/foundation/http/api-client";
import { HttpStatus } from "@/foundation/http/http-status";
import { queryClient } from "@/foundation/query/query-client.instance";
import { createEntityQuery } from "@/foundation/query/resource";
import { applicationsApi } from "./applications.instance";
import { applicationsKeys } from "./applications.keys";
import type { MarketplaceApp } from "./applications.types";

export const applicationQuery = createEntityQuery<MarketplaceApp>({
  getKey: applicationsKeys.get,
  fetch: (id) => unwrap(applicationsApi().get(id)),
  freshness: "listed",
});

/** Installs the channel applications that are missing. One that fails is left out, and tried again with the next list. */
async function autoInstallOmnichannelApps(ids: string[]): Promise<string[]> {
  const apps = getConfig().omnichannels;
  const missing = [
    apps.facebookMessengerAppId,
    apps.twilioAppId,
    apps.whatsappAppId,
    apps.smsAppId,
    apps.instagramAppId,
    apps.telegramAppId,
  ].filter((id) => id && !ids.includes(id));
  // `allSettled` keeps one failed installation from rejecting the whole list.
  const outcomes = await Promise.allSettled(
    missing.map(async (id) => {
      // An id counts as installed only if the read after the installation succeeds too, so its
      // record is cached before the list names it.
      await unwrap(applicationsApi().install(id));
      applicationQuery.set(id, await unwrap(applicationsApi().get(id)));
    }),
  );
  // Outcomes keep the order of `missing`, so the index pairs them: if [a, b] were missing and a
  // failed, only b is appended.
  return [...ids, ...missing.filter((_, at) => outcomes[at]?.status === "fulfilled")];
}

/** The ids of the installed applications. An organization that may not have any has none. */
export const installedApplicationsQuery = queryOptions({
  queryKey: applicationsKeys.listInstalled,
  async queryFn() {
    const { result: apps, error } = await applicationsApi().listInstalled();
    // Returning here also skips the automatic installation.
    if (error?.status === HttpStatus.Forbidden) return [];
    if (error) throw error;
    for (const app of apps) applicationQuery.set(app.id, app);
    return autoInstallOmnichannelApps(apps.map(({ id }) => id));
  },
  staleTime: 15 * MS_PER_MINUTE,
});

export const ensureInstalledApplications = () => queryClient().fetchQuery(installedApplicationsQuery);
