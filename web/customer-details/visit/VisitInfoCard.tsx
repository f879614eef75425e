/*
 * Shows where a customer's visit came from, on what device and for how long. The result of
 * getVisit chooses between two cards: without a visit, a fixed card says so and may offer to
 * connect the widget; with one, a draggable card shows the details. The device icons come from the
 * parsed user agent, and the connect button decides by itself whether it appears.
 */
import { Button } from "@/design-system/button/Button";
import { DetailsCard } from "@/design-system/details-card/DetailsCard";
import { OverflowTooltipText } from "@/design-system/tooltip/OverflowTooltipText";
import { getConfig } from "@/foundation/config/config.instance";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { readUserAgent } from "@/foundation/user-agent/read-user-agent";
import { extractHostname } from "@/foundation/validation/links";
import type { Customer } from "@/services/agent-chat/customer.types";
import { getVisit } from "@/services/agent-chat/customers/customer-state";
import { Permission } from "@/services/permissions/permissions";
import { usePermissionState } from "@/services/permissions/use-permission";
import { DetailsRow } from "../panel/DetailsRow";
import { DraggableDetailsCard } from "../panel/DraggableDetailsCard";
import { CopyValueButton } from "./CopyValueButton";
import { getBrowserIcon, getDevicePlatform, getSystemPlatform, IconTooltipTag } from "./platform-helpers";
import { TimeSpent } from "./TimeSpent";
import { useConnectChatWidget } from "./use-connect-chat-widget";
import styles from "./Visit.module.css";

/**
 * Shows a tag for each part of the user agent that has an icon, and a dash if none has. An
 * unlisted browser on macOS, for example, still leaves the tag for the system.
 */
function DeviceDescriptors({ userAgent }: { userAgent: string | undefined }) {
  const { device, system, browser } = readUserAgent(userAgent);
  const browserIcon = getBrowserIcon({ brand: browser.name });
  // Parts without an icon are undefined here and are filtered out. A browser named "Chrome" with
  // version "120" gets the text "Chrome (120)", and without a version just "Chrome".
  const descriptors = [
    getDevicePlatform(device),
    getSystemPlatform(system.name),
    browserIcon && { icon: browserIcon, text: browser.version ? `${browser.name} (${browser.version})` : browser.name },
  ].filter((descriptor) => descriptor !== undefined);
  if (descriptors.length === 0) return "-";
  // The texts can be keys because those of device, system and browser differ, even "Chrome OS" and
  // "Chrome".
  return descriptors.map(({ icon, text }) => <IconTooltipTag key={text} icon={icon} tooltipContent={text} />);
}

function ConnectWidgetButton() {
  // Both destinations are handed over, and the hook picks one of them on the click.
  const { isWidgetInstalled, isLoading, handleConnectWidget } = useConnectChatWidget({
    legacyUrl: `${getConfig().web.quintaroAgentApp}settings/code`,
    modernUrl: SettingsPaths.WEBSITES,
  });
  const { hasPermission } = usePermissionState(Permission.ManageQuintaroApplications);
  // Waiting for the status keeps the button from showing up briefly in accounts that already have
  // the widget.
  if (isLoading || isWidgetInstalled || !hasPermission) return null;
  return (
    <Button size="sm" className={styles.connect} onClick={handleConnectWidget}>
      Connect website widget
    </Button>
  );
}

export function VisitInfoCard({ customer, label = "Visit info" }: { customer: Customer; label?: string }) {
  const visit = getVisit(customer);
  if (!visit) {
    return (
      <DetailsCard label={label} withDivider defaultOpen>
        <span className={styles.secondary}>This customer hasn't visited your website yet.</span>
        <ConnectWidgetButton />
      </DetailsCard>
    );
  }
  // Only the host of the referring page is shown, and a dash if there is none.
  const referrer = extractHostname(visit.referrer ?? "");
  // The rows stay in place when a value is missing, so the card keeps its shape. Without
  // `ended_at` the duration keeps counting.
  return (
    <DraggableDetailsCard label={label}>
      <DetailsRow label="Device">
        <DeviceDescriptors userAgent={visit.user_agent} />
      </DetailsRow>
      <DetailsRow label="Referring page">
        {referrer ? (
          <OverflowTooltipText text={referrer} tooltip={{ kind: "invert", placement: "top", portal: true }} />
        ) : (
          "-"
        )}
      </DetailsRow>
      <DetailsRow label="Visit duration">
        {visit.started_at && <TimeSpent from={visit.started_at} to={visit.ended_at} />}
      </DetailsRow>
      <DetailsRow label="IP">
        {visit.ip ? <OverflowTooltipText text={visit.ip} /> : <span className={styles.secondary}>Unknown</span>}
        {visit.ip && <CopyValueButton value={visit.ip} label="Copy IP address" attribute="ip" />}
      </DetailsRow>
    </DraggableDetailsCard>
  );
}
