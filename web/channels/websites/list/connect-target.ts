import { type Website, WebsiteStatus } from "@/services/websites/websites.types";
import type { FlowStep } from "../flow/use-flow-navigation";
import type { ConnectablePlatform } from "../platforms/use-platform-connection";

/** The step at which a website's unfinished installation goes on. `status` is the effective one. */
export function getConnectStep({ widget_installation }: Website, status: WebsiteStatus): FlowStep {
  const { platform, eam_uuid, data } = widget_installation ?? {};
  if (status !== WebsiteStatus.NOT_CONNECTED) return "SELECT_INSTALL_METHOD";
  if (platform === "gtm" && data?.public_id) return "INSTALL_GTM_PUBLISH_TAG";
  if (platform === "gtm" && eam_uuid) return "INSTALL_GTM";
  return platform === "shopify" && eam_uuid ? "INSTALL_SHOPIFY" : "SELECT_INSTALL_METHOD";
}

/** Shopify and Webflow drop the widget when our application is removed there, so reconnecting begins with a sign-in. */
export function getSignInPlatform(
  { widget_installation }: Website,
  status: WebsiteStatus,
): ConnectablePlatform | undefined {
  const platform = widget_installation?.platform;
  return status === WebsiteStatus.DISCONNECTED && (platform === "shopify" || platform === "webflow")
    ? platform
    : undefined;
}
