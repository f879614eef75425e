import { useWebflowSite } from "./webflow";
import { type Website, WebsiteStatus, WidgetInstallationPlatform } from "./websites.types";

/** The status to show: a Webflow site that was published after its widget was switched off is disconnected. */
export function useEffectiveWebsiteStatus({ status, widget_installation }: Website): WebsiteStatus {
  const { platform, eam_uuid = "", last_updated = "", data } = widget_installation ?? {};
  const siteId = data?.site_id ?? "";
  const isSwitchedOff = platform === WidgetInstallationPlatform.WEBFLOW && data?.status === "inactive";
  const enabled = isSwitchedOff && Boolean(siteId && eam_uuid && last_updated);
  const { data: site } = useWebflowSite(siteId, eam_uuid, { enabled });
  if (!enabled) return status;
  return !site || Date.parse(site.lastPublished ?? "") > Date.parse(last_updated) ? WebsiteStatus.DISCONNECTED : status;
}
