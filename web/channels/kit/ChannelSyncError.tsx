import type { ReactNode } from "react";
import { useRouteError } from "react-router";
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { helpArticleUrl } from "@/foundation/links/help-article-url";
import { openExternalUrl } from "@/foundation/links/open-external-url";
import { Info } from "@/icons/lib/Info";
import { ErrorBoundary } from "@/routing/errors/ErrorBoundary";
import { useErrorRecovery } from "@/routing/errors/use-error-recovery";
import type { ChatChannel } from "@/services/agent-chat/chats/chat-channel";
import { toggleChatWidget } from "@/services/support-chat/toggle-chat-widget";
import { useWidgetState } from "@/services/support-chat/widget-state";
import { useOmnichannelAnalytics } from "../analytics/use-omnichannel-analytics";
import { ChannelPage } from "./ChannelPage";
import { ChannelEmptyState } from "./ChannelPromo";

interface ChannelSyncErrorProps {
  channel: ChatChannel;
  title: string;
  /** One sentence on what failed. */
  problem: string;
  error: unknown;
}

/** Shown in place of a channel's data that couldn't be loaded. A temporary failure is retried behind it. */
export function ChannelSyncError({ channel, title, problem, error }: ChannelSyncErrorProps) {
  const analytics = useOmnichannelAnalytics(channel);
  const supportChat = useWidgetState();
  useErrorRecovery(error);

  function contactSupport() {
    analytics.trackContactSupportButtonClicked("settings", "setup_error");
    // A content blocker may have kept the support chat from loading.
    if (supportChat) toggleChatWidget(supportChat);
    else openExternalUrl(helpArticleUrl("contact-support"));
  }

  return (
    <ChannelEmptyState
      icon={<Icon source={Info} />}
      title={title}
      description={
        <>
          {problem}
          <br /> Chat with support to get help.
        </>
      }
      actions={
        <Button kind="primary" onClick={contactSupport}>
          Chat with support
        </Button>
      }
    />
  );
}

interface ChannelErrorBoundaryProps {
  channel: ChatChannel;
  /** The errors of the channel's service and provider. Any other gets the generic error page. */
  errorClasses: (abstract new (
    ...args: never[]
  ) => Error)[];
  renderError: (error: unknown) => ReactNode;
}

/** The error boundary of a channel's route; the header stays usable. */
export function ChannelErrorBoundary({ channel, errorClasses, renderError }: ChannelErrorBoundaryProps) {
  const error = useRouteError();
  if (!errorClasses.some((ErrorClass) => error instanceof ErrorClass)) return <ErrorBoundary error={error} />;
  return <ChannelPage channel={channel}>{renderError(error)}</ChannelPage>;
}
