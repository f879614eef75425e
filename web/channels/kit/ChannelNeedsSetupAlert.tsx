/*
 * Warns that a channel needs its set-up after a migration and links to the help guide. The text
 * comes from the channel's error state; a click on the button is tracked before the guide opens.
 */
import { Alert } from "@/design-system/alert/Alert";
import { openExternalUrl } from "@/foundation/links/open-external-url";
import { isPostMigrationSetupConfig, type PostMigrationChannel } from "@/services/channels/channel-error-configs";
import { channelHelpUrl } from "@/services/channels/channel-links";
import { useChatChannelErrorState } from "@/services/channels/use-chat-channel-error-state";
import { useOmnichannelAnalytics } from "../analytics/use-omnichannel-analytics";

/** Shown while a channel of the legacy products still needs its one-time set-up here. */
export function ChannelNeedsSetupAlert({ channel }: { channel: PostMigrationChannel }) {
  const { errorConfig } = useChatChannelErrorState(channel);
  const analytics = useOmnichannelAnalytics(channel);
  // Other errors, or none, show nothing here. The check also narrows the type, so that the admin
  // text can be read below.
  if (!isPostMigrationSetupConfig(errorConfig)) return null;

  function openGuide() {
    analytics.trackHelpCenterButtonClicked("settings", "alert");
    openExternalUrl(channelHelpUrl(channel));
  }

  return (
    <Alert kind="warning" variant="full" secondaryButton={{ children: "Read the guide", onClick: openGuide }}>
      {errorConfig.global.adminText}
    </Alert>
  );
}
