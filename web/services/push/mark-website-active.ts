import { logError } from "@/foundation/observability/log-error";
import { queryClient } from "@/foundation/query/query-client.instance";
import { invalidateQuery } from "@/foundation/query/single-query";
import {
  findListedWebsiteByHostname,
  mergeListedWebsiteByHostname,
  refetchWebsitesList,
} from "@/services/websites/websites.get";
import { websitesKeys } from "@/services/websites/websites.keys";
import { type InactiveWebsitesAnswer, type Website, WebsiteStatus } from "@/services/websites/websites.types";

/** Hosts that were still missing after the list was refetched for them. */
const unknownHosts = new Set<string>();

function markActive({ uuid, hostname, status, first_activity_date }: Website): void {
  mergeListedWebsiteByHostname(hostname, {
    uuid,
    status: WebsiteStatus.CONNECTED,
    last_activity_date: new Date().toISOString(),
    first_activity_date,
  });
  if (status === WebsiteStatus.CONNECTED) return;
  void invalidateQuery(websitesKeys.inactive);
  void invalidateQuery(websitesKeys.getByUuid(uuid));
}

/** A visitor's page shows that the widget works on its website. */
export async function markWebsiteActive(hostname: string): Promise<void> {
  const known = findListedWebsiteByHostname(hostname);
  if (known) return markActive(known);
  if (unknownHosts.has(hostname)) return;
  unknownHosts.add(hostname);
  // The list may never have been loaded, or the service may have added the website just now.
  if (queryClient().getQueryData<InactiveWebsitesAnswer>(websitesKeys.inactive)?.channel.active === false)
    void invalidateQuery(websitesKeys.inactive);
  try {
    await refetchWebsitesList();
  } catch (error) {
    unknownHosts.delete(hostname);
    logError("Failed to refetch websites:", error);
  }
  const added = findListedWebsiteByHostname(hostname);
  if (added) markActive(added);
}
