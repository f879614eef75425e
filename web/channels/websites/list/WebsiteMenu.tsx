/*
 * Builds the action menu of one website from its effective status, its publish parameters and the
 * user's permission to configure the widget. Entries that don't apply evaluate to a falsy value
 * and are dropped just before rendering. Except for turning the widget on or off, each action
 * sends an event with a placement that depends on the status, then opens its target.
 */
import { compact } from "es-toolkit";
import { useNavigate } from "react-router";
import { RowMenu } from "@/design-system/table/RowMenu";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { CodeBlack } from "@/icons/lib/CodeBlack";
import { OpenInNew } from "@/icons/lib/OpenInNew";
import { Palette } from "@/icons/lib/Palette";
import { PowerSettings } from "@/icons/lib/PowerSettings";
import { Replace } from "@/icons/lib/Replace";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { useEffectiveWebsiteStatus } from "@/services/websites/use-effective-website-status";
import { type Website, WebsiteStatus } from "@/services/websites/websites.types";
import { openHomePage, useOpenWidgetConfigurator } from "../open-website";
import { getPublishParams } from "../platforms/publish-params";
import { usePublishWebsiteModal } from "../use-websites-modal";
import { useWidgetInstallationAnalytics } from "../use-widget-installation-analytics";
import { WidgetInstallationEvent, WidgetInstallationPlacement } from "../widget-installation-events";

/**
 * Keyed by the status type, so a new status doesn't compile until it has a placement.
 */
const PLACEMENTS: Record<WebsiteStatus, WidgetInstallationPlacement> = {
  connected: WidgetInstallationPlacement.WEBSITES_LIST_CONNECTED_WEBSITE_RECORD_ELLIPSIS,
  not_connected: WidgetInstallationPlacement.WEBSITES_LIST_NOT_CONNECTED_WEBSITE_RECORD_ELLIPSIS,
  disconnected: WidgetInstallationPlacement.WEBSITES_LIST_DISCONNECTED_WEBSITE_RECORD_ELLIPSIS,
};

export function WebsiteMenu({ website }: { website: Website }) {
  // This status, and not the website's own status field, decides both the placement and whether
  // the configurator is offered.
  const status = useEffectiveWebsiteStatus(website);
  const navigate = useNavigate();
  const canCustomize = usePermission(Permission.WidgetConfiguration);
  const openConfigurator = useOpenWidgetConfigurator();
  const { openPublishWebsiteModal } = usePublishWebsiteModal();
  const analytics = useWidgetInstallationAnalytics();
  const placement = PLACEMENTS[status];
  // Without a value the on/off entry is left out. Its targetStatus is the state to be reached, so
  // "active" gives the label "Turn widget on".
  const publishParams = getPublishParams(website);
  // Adds the website as the uuid parameter after a "?", so the path passed in must not have a
  // query of its own.
  const openStep = (path: string) => navigate(`${path}?${new URLSearchParams({ uuid: website.uuid })}`);

  const items = [
    {
      label: "Open website",
      icon: OpenInNew,
      onClick() {
        analytics.trackExternalLink(WidgetInstallationEvent.REDIRECTED_TO_USER_WEBSITE, placement);
        openHomePage(website);
      },
    },
    canCustomize &&
      status === WebsiteStatus.CONNECTED && {
        label: "Customize widget",
        icon: Palette,
        onClick() {
          analytics.trackWidgetConfiguratorOpened(placement);
          openConfigurator(website);
        },
      },
    {
      label: "Get code",
      icon: CodeBlack,
      onClick() {
        analytics.trackGetCodeOpened(placement);
        // In React Router navigate may return a promise; void marks that nothing waits for it.
        void openStep(SettingsPaths.GET_CODE);
      },
    },
    {
      label: "Change setup method",
      icon: Replace,
      onClick() {
        analytics.trackInternalLink(WidgetInstallationEvent.REDIRECTED_TO_METHOD_PICKER_VIEW, placement);
        void openStep(SettingsPaths.SELECT_INSTALL_METHOD);
      },
    },
    publishParams && {
      label: publishParams.targetStatus === "active" ? "Turn widget on" : "Turn widget off",
      icon: PowerSettings,
      onClick: () => openPublishWebsiteModal(publishParams),
    },
  ];
  // With a disconnected website and no publish parameters, three entries remain: open, get code
  // and change method. The label becomes the key, so labels have to stay unique within the menu.
  return <RowMenu subject={website.hostname} actions={compact(items).map((item) => ({ ...item, key: item.label }))} />;
}
