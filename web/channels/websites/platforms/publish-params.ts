import { type Website, WidgetInstallationPlatform } from "@/services/websites/websites.types";

type WebflowWidgetStatus = "active" | "inactive";

export interface PublishWebsiteModalParams {
  websiteUuid: string;
  siteId: string;
  /** The external account of the Webflow connection. */
  eamUuid: string;
  targetStatus: WebflowWidgetStatus;
}

export const toOppositeStatus = (status?: WebflowWidgetStatus): WebflowWidgetStatus =>
  status === "active" ? "inactive" : "active";

/** What switches the widget of a Webflow site to its other state. Undefined for any other website. */
export function getPublishParams({ uuid, widget_installation }: Website): PublishWebsiteModalParams | undefined {
  const { platform, eam_uuid, data } = widget_installation ?? {};
  if (platform !== WidgetInstallationPlatform.WEBFLOW || !eam_uuid || !data?.site_id) return undefined;
  return { websiteUuid: uuid, siteId: data.site_id, eamUuid: eam_uuid, targetStatus: toOppositeStatus(data.status) };
}
