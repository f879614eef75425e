import { MS_PER_MINUTE } from "@/foundation/format/milliseconds";
import { logError } from "@/foundation/observability/log-error";
import { queryClient } from "@/foundation/query/query-client.instance";
import { invalidateQuery } from "@/foundation/query/single-query";
import {
  findListedWebsiteByHostname,
  mergeListedWebsiteByHostname,
  refetchWebsitesList,
} from "../websites/websites.get";
import { websitesKeys } from "../websites/websites.keys";
import { type InactiveWebsitesAnswer, type Website, WebsiteStatus } from "../websites/websites.types";

/** When the list was last refetched for a host that it lacks. The website may be added later. */
const unknownHosts = new Map<string, number>();
const ASK_AGAIN_AFTER = 5 * MS_PER_MINUTE;

const isNoWebsiteActive = () =>
  queryClient().getQueryData<InactiveWebsitesAnswer>(websitesKeys.inactive)?.channel.active === false;

function markActive({ uuid, hostname, status, first_activity_date }: Website): void {
  mergeListedWebsiteByHostname(hostname, {
    uuid,
    status: WebsiteStatus.CONNECTED,
    last_activity_date: new Date().toISOString(),
    first_activity_date,
  });
  if (status !== WebsiteStatus.CONNECTED) void invalidateQuery(websitesKeys.getByUuid(uuid));
}

/** A visitor's page shows that the widget works on its website. */
export async function markWebsiteActive(hostname: string): Promise<void> {
  const known = findListedWebsiteByHostname(hostname);
  // The push may come before the service has noted the visit, so the answer is only final once it names a website.
  if (isNoWebsiteActive() || (known && known.status !== WebsiteStatus.CONNECTED))
    void invalidateQuery(websitesKeys.inactive);
  if (known) return markActive(known);
  if (Date.now() - (unknownHosts.get(hostname) ?? 0) < ASK_AGAIN_AFTER) return;
  unknownHosts.set(hostname, Date.now());
  // The list may never have been loaded, or the service may have added the website just now.
  try {
    await refetchWebsitesList();
  } catch (error) {
    unknownHosts.delete(hostname);
    logError("Failed to refetch websites:", error);
  }
  const added = findListedWebsiteByHostname(hostname);
  if (added) markActive(added);
}
