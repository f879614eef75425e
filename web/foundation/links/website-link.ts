import { getConfig } from "../config/config.instance";

/** Where a page of a website is. A deployment without real websites configures a stand-in for them. */
export function websiteLink(url: string): string {
  const { websiteStandInUrl } = getConfig().widgetInstallation;
  return websiteStandInUrl ? url.replace(/^https?:\/\//, websiteStandInUrl) : url;
}
