/*
 * Decides what an empty view says from the view, the presence of the chat widget and the
 * permission to connect channels. With a widget, three views hand over to the AI agent's empty
 * state; the others build one message, which a channel view wraps in its own component.
 */
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { ChatIllustration } from "@/design-system/illustration/ChatIllustration";
import { ConnectChannelButton } from "@/routing/settings/ConnectChannelButton";
import { isChannel } from "@/services/agent-chat/chats/chat-channel";
import { Permission } from "@/services/permissions/permissions";
import { usePermissionState } from "@/services/permissions/use-permission";
import { inactiveWebsitesQuery } from "@/services/websites/inactive-websites.get";
import { AiAgentEmptyState } from "../ai-agents/AiAgentEmptyState";
import { ChannelEmptyView } from "../channel-issues/ChannelEmptyView";
import { type EmptyStateView, getEmptyStateTitle, getEmptyStateVariant } from "./empty-state-title";

/** True until the status is known, since nearly every workspace has the widget. */
const useHasWidget = (): boolean => inactiveWebsitesQuery.useQuery().data?.channel.active ?? true;

export function EmptyViewMessage({ view }: { view: EmptyStateView }) {
  // A channel view counts as having the widget, so it gets an `installed` title even on a website
  // without one. The hook stands before the `||`, since after it a channel view would skip the
  // call and change the order of hooks.
  const hasWidget = useHasWidget() || isChannel(view);
  const { hasPermission: canConnect } = usePermissionState(Permission.ManageQuintaroApplications);
  const title = getEmptyStateTitle(getEmptyStateVariant(view, hasWidget));
  if (hasWidget && (view === "active" || view === "solved" || view === "sold")) {
    return <AiAgentEmptyState view={view} title={title} />;
  }
  const description = hasWidget
    ? canConnect && (
        <>
          Add more communication channels so visitors <br />
          can reach you wherever they are.
        </>
      )
    : "Visitors of your website can write to you once it has the chat widget.";
  const actions = <ConnectChannelButton isWidgetInstalled={hasWidget} />;
  const message = <EmptyState illustration={<ChatIllustration />} {...{ title, description, actions }} />;
  return isChannel(view) ? <ChannelEmptyView channel={view}>{message}</ChannelEmptyView> : message;
}
