/*
 * Warns that some channels still need their setup after the move to this product. A single channel
 * gets the alert made for one; two or more share an alert whose title joins their names and whose
 * text links to a guide for each.
 */
import { Fragment } from "react";
import { Alert } from "@/design-system/alert/Alert";
import { ExternalLink } from "@/design-system/link/ExternalLink";
import { LinkButton } from "@/design-system/link/LinkButton";
import { helpArticleUrl } from "@/foundation/links/help-article-url";
import { openExternalUrl } from "@/foundation/links/open-external-url";
import { channelHelpUrl } from "@/services/channels/channel-links";
import { useChannelsNeedingSetup } from "@/services/channels/use-channels-needing-setup";
import { getIntegratedChatChannelName } from "@/services/configuration/properties/integrated-chat-channel";
import { toggleChatWidget } from "@/services/support-chat/toggle-chat-widget";
import { useWidgetState } from "@/services/support-chat/widget-state";
import { ChannelNeedsSetupAlert } from "../kit/ChannelNeedsSetupAlert";

const list = new Intl.ListFormat("en", { type: "conjunction" });

export function PostMigrationBanner() {
  const { channels, isLoading } = useChannelsNeedingSetup();
  const supportChat = useWidgetState();
  const [first] = channels;
  // The hooks stay above this return, because React needs them to run in the same order on every
  // render.
  if (isLoading || !first) return null;
  if (channels.length === 1) return <ChannelNeedsSetupAlert channel={first} />;

  const names = channels.map(getIntegratedChatChannelName);
  // The literals are the texts between the names: for A, B and C they are ", " and ", and ". The
  // one at an index follows the name at that index, and the last name has none.
  const separators = list.formatToParts(names).filter(({ type }) => type === "literal");
  // Without a widget state there is no chat to toggle, so a help article opens instead.
  const contactSupport = () =>
    supportChat ? toggleChatWidget(supportChat) : openExternalUrl(helpArticleUrl("contact-support"));
  return (
    <Alert kind="warning" title={`${list.format(names)} channels aren't connected yet`}>
      After moving from Quintaro, each channel needs a one-time setup in Ruxo. Need a hand? See the setup guides for{" "}
      {channels.map((channel, at) => (
        <Fragment key={channel}>
          <ExternalLink href={channelHelpUrl(channel)}>{names[at]}</ExternalLink>
          {separators[at]?.value}
        </Fragment>
      ))}
      , or <LinkButton onClick={contactSupport}>contact support</LinkButton>.
    </Alert>
  );
}
