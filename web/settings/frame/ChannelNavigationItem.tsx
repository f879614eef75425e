/*
 * Draws the navigation entries of the channels with a status at the right. The entries for
 * messaging, website and email each read their own channel's state and reduce it to `isOn` and
 * `error`; `ChannelNavigationItem` turns these into a pill or badge and hands it to
 * `SettingsLink`. An unknown state stays `undefined` all the way, so that it shows nothing instead
 * of "Off".
 */
import { Badge } from "@/design-system/badge/Badge";
import { Icon } from "@/design-system/icon/Icon";
import { Pill } from "@/design-system/pill/Pill";
import { OpenInNew } from "@/icons/lib/OpenInNew";
import { SettingsNavigationItemId } from "@/routing/settings/settings-navigation";
import type { ChatChannel } from "@/services/agent-chat/chats/chat-channel";
import { useChatChannelErrorState } from "@/services/channels/use-chat-channel-error-state";
import { useIsChatChannelConfigured } from "@/services/channels/use-is-chat-channel-configured";
import { useIsEmailActive } from "@/services/fernholt/mailboxes/use-is-email-active";
import { EnvironmentFlag, useEnvironmentFlag } from "@/services/flags/environment-flags.instance";
import { inactiveWebsitesQuery } from "@/services/websites/inactive-websites.get";
import { SettingsLink, type SettingsLinkProps } from "./SettingsLink";

interface ChannelNavigationItemProps extends Omit<SettingsLinkProps, "rightNode"> {
  /** Absent while the channel's status is unknown. */
  isOn?: boolean;
  /** How the off state is colored. */
  onOffKind?: "negative" | "neutral";
  /**
   * Takes the place of the on or off pill, whatever `isOn` says.
   */
  error?: boolean;
}

/**
 * The order of the checks sets the priority: "Soon", then the alert, then unknown, then on or off.
 */
function renderStatus({ item, isOn, error, onOffKind }: ChannelNavigationItemProps) {
  if (item.statusPill === "soon") return <Pill size="sm" kind="info" value="Soon" />;
  if (error) return <Badge variant="alert" size="sm" />;
  if (isOn === undefined) return undefined;
  if (isOn) return <Pill size="sm" kind="success" value="On" />;
  // Without `onOffKind`, only the website widget is red when off; other channels are neutral.
  const isNegative = onOffKind ? onOffKind === "negative" : item.id === SettingsNavigationItemId.WEBSITE_WIDGET;
  return <Pill size="sm" kind={isNegative ? "error" : "default"} value="Off" />;
}

/** A channel's entry, with its status at the right. */
export function ChannelNavigationItem(props: ChannelNavigationItemProps) {
  const { item, active, external } = props;
  const status = renderStatus(props);
  // The status comes before the icon for a new window, and the icon shows even when there is no
  // status.
  const rightNode = external ? (
    <>
      {status}
      <Icon source={OpenInNew} size="small" />
    </>
  ) : (
    status
  );
  return <SettingsLink item={item} active={active} external={external} rightNode={rightNode} />;
}

/** The entry of a messaging channel: on or off, or an alert while its connection is broken. */
export function MessagingNavigationItem({ channel, ...props }: SettingsLinkProps & { channel: ChatChannel }) {
  const { isConnected, isLoading, isError } = useIsChatChannelConfigured(channel);
  const { errorConfig } = useChatChannelErrorState(channel);
  // A failed request also counts as unknown, since `isConnected` then says nothing reliable.
  const isOn = isLoading || isError ? undefined : isConnected;
  return <ChannelNavigationItem {...props} isOn={isOn} error={errorConfig?.kind === "error"} />;
}

/**
 * Without the flag, the row gets a copy of the item marked "soon", which leaves the shared
 * navigation item untouched. The channel's state is still read, but `renderStatus` returns "Soon"
 * before using it.
 */
export function SmsNavigationItem({ item, ...props }: SettingsLinkProps) {
  const isAvailable = useEnvironmentFlag(EnvironmentFlag.SmsNative);
  return (
    <MessagingNavigationItem {...props} channel="sms" item={isAvailable ? item : { ...item, statusPill: "soon" }} />
  );
}

export function WebsiteNavigationItem(props: SettingsLinkProps) {
  // Until `data` is there, `isOn` is `undefined` and no pill appears.
  const { data } = inactiveWebsitesQuery.useQuery();
  return <ChannelNavigationItem {...props} isOn={data?.channel.active} />;
}

export function EmailNavigationItem(props: SettingsLinkProps) {
  return <ChannelNavigationItem {...props} isOn={useIsEmailActive()} />;
}
