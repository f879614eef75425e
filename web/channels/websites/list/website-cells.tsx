/*
 * Renders the cells of a website's row: who added it, how it was set up, its status and the button
 * that connects it. The status and the button follow the effective status, while the setup method
 * reads the stored one. The button leads either to a platform's sign-in or to a step of the
 * installation flow, which the connect-target helpers choose from the status and the installation.
 */
import { useNavigate } from "react-router";
import { Avatar } from "@/design-system/avatar/Avatar";
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { OverflowTooltipText } from "@/design-system/tooltip/OverflowTooltipText";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { openExternalUrl } from "@/foundation/links/open-external-url";
import { accountQuery } from "@/services/accounts/accounts.get";
import { useEffectiveWebsiteStatus } from "@/services/websites/use-effective-website-status";
import { type Website, WebsiteStatus, WidgetInstallationPlatform } from "@/services/websites/websites.types";
import { useFlowNavigation } from "../flow/use-flow-navigation";
import { getGtmTagUrl } from "../gtm/gtm-tag-url";
import { INSTALLATION_METHODS } from "../installation-methods";
import { usePlatformConnection } from "../platforms/use-platform-connection";
import { useWidgetInstallationAnalytics } from "../use-widget-installation-analytics";
import { WebsiteStatusTag } from "../WebsiteStatusTag";
import { getConnectStep, getSignInPlatform } from "./connect-target";
import styles from "./Websites.module.css";

interface CellProps {
  website: Website;
}

export function CreatorCell({ website: { author_account_id: id } }: CellProps) {
  // Without an id the query is disabled and the empty string is never requested. The cell then
  // shows "---", as it does while the account has no data yet.
  const { data: account } = accountQuery.useQuery(id ?? "", { enabled: Boolean(id) });
  if (!account) return "---";
  const avatar = account.properties.avatar_url;
  return (
    <div className={styles.cell}>
      <Avatar size="2xs" type={avatar ? "image" : "text"} src={avatar} text={account.name} aria-hidden />
      <OverflowTooltipText text={account.name} />
    </div>
  );
}

/**
 * Each text is the start of a sentence that the tooltip ends with the container's public id.
 */
const TAG_NOTES: Record<WebsiteStatus, string> = {
  connected: "Widget tag published in",
  not_connected: "Widget tag created in",
  disconnected: "Widget activity not detected from the tag previously published in",
};

/**
 * With an installation, its platform has to be a listed one. Without one, the status decides:
 * "not_connected" gives "-", and the others count as a manual setup.
 */
export function SetupMethodCell({ website: { status, widget_installation: installation } }: CellProps) {
  const isKnown = installation
    ? Object.values(WidgetInstallationPlatform).includes(installation.platform)
    : status !== WebsiteStatus.NOT_CONNECTED;
  if (!isKnown) return "-";

  // Example: a connected website without an installation falls back to "manual" and shows that
  // icon and label.
  const { icon, label } = INSTALLATION_METHODS[installation?.platform ?? "manual"];
  const content = (
    <>
      <Icon source={icon} />
      {label}
    </>
  );
  // The platform is checked here because getGtmTagUrl looks only at the ids in the data.
  const tag = installation?.platform === WidgetInstallationPlatform.GTM ? installation : undefined;
  const tagUrl = getGtmTagUrl(tag);
  const cell = tagUrl ? (
    <button type="button" className={styles["method-button"]} onClick={() => openExternalUrl(tagUrl)}>
      {content}
    </button>
  ) : (
    <div className={styles.cell}>{content}</div>
  );
  // The note needs the public id, while the link needs the account and container ids, so a cell
  // can have either without the other. The trigger is made focusable only when it isn't already a
  // button.
  if (!tag?.data?.public_id) return cell;
  return (
    <Tooltip kind="invert" placement="top" portal focusableTrigger={!tagUrl} triggerRenderer={cell}>
      {TAG_NOTES[status]} {tag.data.public_id}
    </Tooltip>
  );
}

export function StatusCell({ website }: CellProps) {
  const status = useEffectiveWebsiteStatus(website);
  const { platform, data } = website.widget_installation ?? {};
  // A note appears only if a disconnected GTM installation also has a container id; otherwise the
  // status stands alone.
  const isUnpublished = platform === WidgetInstallationPlatform.GTM && status === WebsiteStatus.DISCONNECTED;
  const info = isUnpublished && data?.container_id ? `Widget tag unpublished in #${data.container_id}` : undefined;
  return <WebsiteStatusTag status={status} info={info} />;
}

export function ConnectCell({ website }: CellProps) {
  const status = useEffectiveWebsiteStatus(website);
  const navigate = useNavigate();
  const { pathTo } = useFlowNavigation();
  const { connect, isConnecting } = usePlatformConnection(website);
  const { trackConnectionFlowLaunched } = useWidgetInstallationAnalytics();
  if (status === WebsiteStatus.CONNECTED) return null;

  // Examples: a disconnected Shopify website goes to the sign-in, a disconnected GTM one to the
  // choice of method, and a GTM one that is not connected but has a public id to publishing its
  // tag.
  function start() {
    trackConnectionFlowLaunched(status);
    const platform = getSignInPlatform(website, status);
    if (platform) return connect(platform, website.hostname);
    const path = pathTo(getConnectStep(website, status), { uuid: website.uuid });
    // Router state belongs to the history entry and doesn't show in the address, unlike the uuid.
    void navigate(path, { state: { isRedirectFromWebsitesList: true } });
  }

  // The visible text repeats from row to row, so the aria-label adds the hostname to tell the
  // buttons apart.
  const label = status === WebsiteStatus.DISCONNECTED ? "Reconnect" : "Connect";
  return (
    <Button
      size="sm"
      aria-label={`${label} ${website.hostname}`}
      data-testid={`website-${website.uuid}-status-button`}
      loading={isConnecting}
      onClick={start}
    >
      {label}
    </Button>
  );
}
