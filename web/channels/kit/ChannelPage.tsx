/*
 * Lays out a channel's settings page with a help link in the header. The permission is checked
 * twice: the header's actions disappear without it, while the content is replaced by a notice that
 * access is denied. The help link stays outside both checks, so it is there for everyone.
 * ChannelErrorBoundary renders its errors in this frame too, without actions.
 */
import type { ComponentProps, ReactNode } from "react";
import { Button } from "@/design-system/button/Button";
import { Page } from "@/design-system/page/Page";
import { useMediaQuery } from "@/foundation/react/use-media-query";
import { Book } from "@/icons/lib/Book";
import { RestrictAccess } from "@/routing/access/RestrictAccess";
import type { ChatChannel } from "@/services/agent-chat/chats/chat-channel";
import { channelHelpUrl } from "@/services/channels/channel-links";
import { getIntegratedChatChannelName } from "@/services/configuration/properties/integrated-chat-channel";
import { Permission } from "@/services/permissions/permissions";
import { useOmnichannelAnalytics } from "../analytics/use-omnichannel-analytics";
import { ChannelAccessDenied } from "../frame/ChannelAccessDenied";
import { ChannelTableSkeleton } from "./ChannelTable";

/**
 * These reach Page after the defaults, so a title given here replaces the channel's name. A page
 * below the channel's main one can set its own title and way back.
 */
interface ChannelPageProps extends Partial<Pick<ComponentProps<typeof Page>, "title" | "back" | "width">> {
  channel: ChatChannel;
  /** After "Help center" in the header; only for those who may manage the channel. */
  actions?: ReactNode;
  children: ReactNode;
}

/** The frame of a messaging channel's settings: header, permission gate and loading skeleton. */
export function ChannelPage({ channel, actions, children, ...page }: ChannelPageProps) {
  const analytics = useOmnichannelAnalytics(channel);
  // At 600px or less the help button keeps only its icon, and its label moves to the tooltip so
  // that it can still be read.
  const isNarrow = useMediaQuery("(width <= 600px)");
  return (
    <Page
      title={getIntegratedChatChannelName(channel)}
      skeleton={<ChannelTableSkeleton />}
      {...page}
      actions={
        <>
          <Button
            size="sm"
            icon={Book}
            // The title needs the room.
            tooltipContent={isNarrow ? "Help center" : undefined}
            href={channelHelpUrl(channel)}
            target="_blank"
            rel="noopener noreferrer"
            onClick={() => analytics.trackHelpCenterButtonClicked("settings", "top_bar")}
          >
            {isNarrow ? undefined : "Help center"}
          </Button>
          <RestrictAccess featurePermission={Permission.ManageQuintaroApplications}>{actions}</RestrictAccess>
        </>
      }
    >
      <RestrictAccess
        featurePermission={Permission.ManageQuintaroApplications}
        featureDeniedFallback={<ChannelAccessDenied analyticsChannel={channel} />}
      >
        {children}
      </RestrictAccess>
    </Page>
  );
}
