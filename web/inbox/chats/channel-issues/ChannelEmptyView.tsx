/*
 * Decides what fills a channel's view when it has no chats: nothing yet, a redirect to the set-up
 * screen, an issue with the channel, or the given children. The connection and error checks come
 * first. Then a component per provider turns that provider's status into an issue state, and
 * `Issue` draws it. Because each provider has its own component, only the status hook of the
 * channel on screen runs.
 */
import type { ReactNode } from "react";
import { useSearchParams } from "react-router";
import { Button } from "@/design-system/button/Button";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Icon } from "@/design-system/icon/Icon";
import { getChannelPromoPath } from "@/foundation/paths/chat-paths";
import { PlugDisconnected } from "@/icons/lib/PlugDisconnected";
import { Redirect } from "@/routing/Redirect";
import type { ChatChannel } from "@/services/agent-chat/chats/chat-channel";
import { useChannelActionButton } from "@/services/channels/use-channel-action-button";
import { useChatChannelErrorState } from "@/services/channels/use-chat-channel-error-state";
import { useIsChatChannelConfigured } from "@/services/channels/use-is-chat-channel-configured";
import { useInstagramChannelStatus } from "@/services/instagram/use-instagram-channel-status";
import { useMessengerChannelStatus } from "@/services/messenger/use-messenger-channel-status";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { useTwilioChannelStatus } from "@/services/twilio/use-twilio-channel-status";
import {
  buildInstagramIssueState,
  buildMessengerIssueState,
  buildTwilioIssueState,
  type IssueState,
} from "./issue-states";

interface Fallback {
  /** Shown while nothing is wrong. */
  children: ReactNode;
}

function Issue({ state, children }: Fallback & { state: IssueState | undefined }) {
  const canManage = usePermission(Permission.ManageQuintaroApplications);
  // Called before the early return, since hooks must run on every render. Without the permission
  // it gets no action.
  const button = useChannelActionButton(canManage ? state?.action : undefined);
  if (!state) return children;
  // The hint to ask an admin replaces the description only where there is an action that this
  // agent can't take. A state without an action keeps its own text.
  const isForAdmins = !canManage && state.action !== undefined;
  return (
    <EmptyState
      icon={<Icon source={PlugDisconnected} />}
      title={state.title}
      description={isForAdmins ? "Ask an admin to check the channel's setup." : state.description}
      actions={button && <Button kind="primary" {...button} />}
    />
  );
}

function InstagramIssue({ children }: Fallback) {
  const canManageChannel = usePermission(Permission.ManageQuintaroApplications);
  // The builder words its own text for agents who can't manage the channel and sets no action, so
  // `Issue` leaves that text alone.
  return (
    <Issue state={buildInstagramIssueState({ ...useInstagramChannelStatus(), canManageChannel })}>{children}</Issue>
  );
}

function MessengerIssue({ children }: Fallback) {
  const status = useMessengerChannelStatus();
  // The Messenger builder knows nothing of loading, so a status that is still loading counts as no
  // issue here. The Twilio builder takes the flag itself.
  return <Issue state={status.isLoading ? undefined : buildMessengerIssueState(status)}>{children}</Issue>;
}

function TwilioIssue({ children }: Fallback) {
  return <Issue state={buildTwilioIssueState(useTwilioChannelStatus())}>{children}</Issue>;
}

/** A channel's view without chats: what is wrong with the channel, or its setup screen if it isn't connected. */
export function ChannelEmptyView({ channel, children }: Fallback & { channel: ChatChannel }) {
  const { isConnected, isLoading, isError } = useIsChatChannelConfigured(channel);
  const errorState = useChatChannelErrorState(channel);
  // The set-up screen names the channel when it sends the user here, and must not be opened again.
  const isFromSetUp = useSearchParams()[0].get("channel") === channel;
  // A failed check isn't proof that the channel is disconnected, and a known error deserves its
  // explanation, so neither leads to the redirect.
  const needsSetUp = !isConnected && !isError && !errorState.hasError && !isFromSetUp;
  // The error state is awaited only when a redirect depends on it. Otherwise a broken channel
  // would be sent to set-up before its error arrived.
  if (isLoading || (needsSetUp && errorState.isLoading)) return null;
  if (needsSetUp) return <Redirect to={getChannelPromoPath(channel)} />;
  if (channel === "instagram") return <InstagramIssue>{children}</InstagramIssue>;
  if (channel === "messenger") return <MessengerIssue>{children}</MessengerIssue>;
  return channel === "twilio" ? <TwilioIssue>{children}</TwilioIssue> : children;
}
