/*
 * Puts the chat widget on the connected Webflow site and then publishes that site. The website's
 * record supplies the account id, the site id and the widget's status, and neither action can
 * reach Webflow without the account id. Adding runs through the shared async action, which is
 * given the error message to show, while publishing catches its own failures and offers a way to
 * the settings.
 */
import { useNavigate } from "react-router";
import { showToast } from "@/design-system/toast/toasts";
import { useAsyncAction } from "@/design-system/toast/use-async-action";
import { logError } from "@/foundation/observability/log-error";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { invalidateQuery } from "@/foundation/query/single-query";
import { track } from "@/services/analytics/analytics.instance";
import { usePublishWebflowSite } from "@/services/websites/webflow";
import { useCreateWebsiteScript } from "@/services/websites/websites.create";
import { websitesKeys } from "@/services/websites/websites.keys";
import { useConnectedWebsite } from "./use-connected-website";

export function useWebflowSite() {
  const { website, isLoading } = useConnectedWebsite("webflow");
  // While no website is known the fallback object leaves both values undefined, so `addWidget` is
  // withheld and `isWidgetAdded` is false.
  const { eam_uuid: accountId, data } = website?.widget_installation ?? {};
  const websiteUuid = website?.uuid ?? "";
  const { mutateAsync: createScript } = useCreateWebsiteScript(websiteUuid);
  const { mutateAsync: publishSite, isPending: isPublishing } = usePublishWebflowSite();
  const { run, isPending: isAddingWidget } = useAsyncAction();
  const navigate = useNavigate();

  async function addWidget(externalAccountId: string): Promise<void> {
    await createScript({
      websiteUuid,
      data: { platform: "webflow", settings: { status: "active" }, external_account_uuid: externalAccountId },
    });
    // `isWidgetAdded` is read from the loaded website and not set here, so the cached websites
    // have to be refreshed. A refused script throws before this line, and the click isn't tracked
    // either.
    await invalidateQuery(websitesKeys.get());
    track().setupFlowAddWidgetClicked({ source: "webflow" });
  }

  return {
    siteHostname: website?.hostname,
    isLoading,
    isWidgetAdded: data?.status === "active",
    /** Absent while no site is known. */
    addWidget: accountId
      ? () =>
          void run(() => addWidget(accountId), {
            errorMessage: "Couldn't add the widget. Add it later in the app.",
          })
      : undefined,
    isAddingWidget,
    /** Never rejects. */
    async publishWebsite(): Promise<void> {
      try {
        // Thrown inside the `try`, so a missing id is logged and shown just like a refused
        // publication.
        if (!data?.site_id || !accountId) throw new Error("The Webflow site isn't known");
        await publishSite({ siteId: data.site_id, externalAccountId: accountId });
      } catch (error) {
        logError("The Webflow site couldn't be published", error);
        const openSettings = () => void navigate(SettingsPaths.WEBSITES);
        showToast({
          kind: "error",
          content: "Couldn't publish the page.",
          action: { label: "Widget settings", closesOnClick: true, onClick: openSettings },
        });
      }
    },
    isPublishing,
  };
}
