import { openExternalUrl } from "@/foundation/links/open-external-url";
import { websiteLink } from "@/foundation/links/website-link";
import { licenseInfoQuery } from "@/services/agent-chat/license-info.get";
import { type Website, WebsiteStatus } from "@/services/websites/websites.types";
import { buildConfiguratorPreviewUrl, buildWidgetPreviewLink } from "./configurator-links";

/** Opens a page of the business's own website. */
export function openWebsite(url: string): void {
  openExternalUrl(websiteLink(url));
}

export const openHomePage = ({ hostname }: Website): void => openWebsite(`https://${hostname}/`);

/** Returns a function that opens the widget configurator: on the given website if the widget runs there. */
export function useOpenWidgetConfigurator(): (website?: Website) => void {
  const license = licenseInfoQuery.useSuspenseQuery().data.license_id;
  return (website) => {
    const link =
      website?.status === WebsiteStatus.CONNECTED && buildWidgetPreviewLink(website.hostname, [website.hostname]);
    if (link) openWebsite(link);
    else openExternalUrl(buildConfiguratorPreviewUrl(license, website?.hostname));
  };
}
