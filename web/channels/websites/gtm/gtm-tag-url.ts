import { getConfig } from "@/foundation/config/config.instance";
import type { WidgetInstallation } from "@/services/websites/websites.types";

/** The widget's tag in the tag manager's console; undefined until the tag has a container. */
export function getGtmTagUrl(installation: WidgetInstallation | null | undefined): string | undefined {
  const { account_id, container_id, workspace_id = "", tag_id = "" } = installation?.data ?? {};
  if (!account_id || !container_id) return undefined;
  return getConfig()
    .widgetInstallation.gtmTagUrl.replace("{accountId}", encodeURIComponent(account_id))
    .replace("{containerId}", encodeURIComponent(container_id))
    .replace("{workspaceId}", encodeURIComponent(workspace_id))
    .replace("{tagId}", encodeURIComponent(tag_id));
}
