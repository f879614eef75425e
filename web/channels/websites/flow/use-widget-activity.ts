import { useEffect } from "react";
import { invalidateQuery } from "@/foundation/query/single-query";
import { useWebsite } from "@/services/websites/website.get";
import { websitesKeys } from "@/services/websites/websites.keys";
import { setListedWebsiteStatus } from "@/services/websites/websites.list";
import { WebsiteStatus } from "@/services/websites/websites.types";

/** Only agents who may see a visitor get the push that announces one, so the website is polled as well. */
const POLL_INTERVAL = 3000;

/** Whether the widget has reported from the website. While enabled, it keeps asking until it has. */
export function useWidgetActivity(uuid: string, enabled = true): boolean {
  const { data: website } = useWebsite(uuid, {
    dontRetry: true,
    refetchInterval: ({ state }) => enabled && state.data?.status !== WebsiteStatus.CONNECTED && POLL_INTERVAL,
  });
  const isConnected = website?.status === WebsiteStatus.CONNECTED;
  useEffect(() => {
    if (!enabled || !isConnected) return;
    setListedWebsiteStatus(uuid, WebsiteStatus.CONNECTED);
    void invalidateQuery(websitesKeys.inactive);
  }, [enabled, isConnected, uuid]);
  return isConnected;
}
