import { useWebsitesPage } from "@/services/websites/websites.list";
import type { Website } from "@/services/websites/websites.types";

/** The website that the workspace has connected through a platform. */
export function useConnectedWebsite(platform: "shopify" | "webflow"): { website?: Website; isLoading: boolean } {
  const { data, isLoading } = useWebsitesPage();
  const website = data?.websites.results.find(({ widget_installation }) => widget_installation?.platform === platform);
  return { website, isLoading };
}
