import { useInfiniteQuery } from "@tanstack/react-query";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { ChatIllustration } from "@/design-system/illustration/ChatIllustration";
import { ConnectChannelButton } from "@/routing/settings/ConnectChannelButton";
import { isChannel } from "@/services/agent-chat/chats/chat-channel";
import { websitesListQuery } from "@/services/websites/websites.get";
import { WebsiteStatus } from "@/services/websites/websites.types";
import { AiAgentEmptyState } from "../ai-agents/AiAgentEmptyState";
import { ChannelEmptyView } from "../channel-issues/ChannelEmptyView";
import { type EmptyStateView, getEmptyStateTitle, getEmptyStateVariant } from "./empty-state-title";

/** True until the websites are known, since nearly every workspace has the widget. */
function useHasWidget(): boolean {
  const { data, hasNextPage } = useInfiniteQuery(websitesListQuery);
  if (!data || hasNextPage) return true;
  return data.pages.some(({ websites }) =>
    websites.results.some(({ status }) => status !== WebsiteStatus.NOT_CONNECTED),
  );
}

export function EmptyViewMessage({ view }: { view: EmptyStateView }) {
  const hasWidget = useHasWidget() || isChannel(view);
  const title = getEmptyStateTitle(getEmptyStateVariant(view, hasWidget));
  if (hasWidget && (view === "active" || view === "solved" || view === "sold")) {
    return <AiAgentEmptyState view={view} title={title} />;
  }
  const description = hasWidget ? (
    <>
      Add more communication channels so visitors <br />
      can reach you wherever they are.
    </>
  ) : (
    "Chats will appear here once the chat widget is on your website."
  );
  const actions = <ConnectChannelButton isWidgetInstalled={hasWidget} />;
  const message = <EmptyState illustration={<ChatIllustration />} {...{ title, description, actions }} />;
  return isChannel(view) ? <ChannelEmptyView channel={view}>{message}</ChannelEmptyView> : message;
}
