/*
 * Shows the title of a chat list and, to its right, the menu that suits the view. The view of AI
 * agents gets a lazily loaded menu of its own. Other views get a switch for showing teams, which
 * reads and writes the list mode in the inbox store, and only if the list has chats and there is
 * more than one group.
 */
import { memo } from "react";
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import { Button } from "@/design-system/button/Button";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { ContentHeader } from "@/design-system/content-header/ContentHeader";
import { ContentHeaderTitle } from "@/design-system/content-header/ContentHeaderTitle";
import { Flex } from "@/design-system/flex/Flex";
import { Switch } from "@/design-system/switch/Switch";
import { Text } from "@/design-system/text/Text";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { Adjust } from "@/icons/lib/Adjust";
import { ChatViewType } from "@/services/agent-chat/chat.types";
import { groupsQuery } from "@/services/configuration/groups/groups.list";
import { ListMode } from "@/stores/inbox-chats/inbox-chats.types";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { useRouteAiAgent } from "../ai-agents/use-ai-agent-chats";
import { chatListLabels } from "../chat-list-labels";

/**
 * The import runs when the menu first renders, so the other views don't load it. The
 * ContentBoundary around the menu covers the wait.
 */
const ChatListAiAgentsMenu = lazyWithRetry(
  async () => (await import("../ai-agents/ChatListAiAgentsMenu")).ChatListAiAgentsMenu,
);

export const ListOptionsMenu = memo(function ListOptionsMenu() {
  const showsTeams = useInboxChatsStore((state) => state.listMode === ListMode.Detailed);
  // The whole option is the click target. The switch has no handler of its own and merely mirrors
  // the store, so one click toggles the mode once.
  const toggle = useInboxChatsStore((state) => state.toggleListMode);
  return (
    <ActionMenu
      placement="bottom-end"
      keepOpenOnClick
      portal
      triggerRenderer={<Button kind="plain" size="sm" icon={Adjust} aria-label="Show options" />}
      options={[
        {
          key: "groups",
          onClick: toggle,
          element: (
            <Flex justifyContent="space-between" gap="var(--spacing-4)" fullWidth>
              <Text>Show teams</Text>
              <Switch size="compact" on={showsTeams} aria-label="Show teams" />
            </Flex>
          ),
        },
      ]}
    />
  );
});

interface ChatListHeaderProps {
  view: ChatViewType;
  /**
   * Hides the options of an ordinary view. The menu of AI agents ignores this and stays.
   */
  isEmpty?: boolean;
  /** The skeleton's header has no menus: it is replaced along with the skeleton, which would close them. */
  isLoading?: boolean;
}

/** The list's title, and its options for agents with more than one team. */
export function ChatListHeader({ view, isEmpty = false, isLoading = false }: ChatListHeaderProps) {
  // Missing data counts as no groups, so the menu appears only after the query has delivered them.
  const hasMultipleTeams = (groupsQuery.useQuery().data?.length ?? 0) > 1;
  const { agentId, agent } = useRouteAiAgent();
  const isAiAgentView = view === ChatViewType.AiAgentActive;
  // Without an agent id the title is "All agents", and with a loaded agent it is the agent's name.
  // While the agent is unknown this is undefined, and the view's own label steps in below.
  const aiAgentTitle = agentId ? agent?.name : "All agents";
  return (
    <ContentHeader
      aria-label="Chat list header"
      title={
        <ContentHeaderTitle as="h1">{(isAiAgentView && aiAgentTitle) || chatListLabels.views[view]}</ContentHeaderTitle>
      }
      rightNode={
        isLoading ? undefined : isAiAgentView ? (
          <ContentBoundary>
            <ChatListAiAgentsMenu />
          </ContentBoundary>
        ) : (
          !isEmpty && hasMultipleTeams && <ListOptionsMenu />
        )
      }
    />
  );
}
