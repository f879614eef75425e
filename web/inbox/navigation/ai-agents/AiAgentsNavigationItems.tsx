import { SideNavigationItem } from "@/design-system/side-navigation/SideNavigationItem";
import { getAiAgentChatsPath } from "@/foundation/paths/chat-paths";
import { Chats } from "@/icons/lib/Chats";
import { getAiAgentAvatarProps } from "@/people/AiAgentAvatar";
import { FrameLink } from "@/routing/FrameLink";
import { aiAgentsQuery } from "@/services/ai-agents/agents/agents.list";
import { useOrderedAiAgents } from "@/services/ai-agents/agents/use-ordered-ai-agents";
import type { AiAgent } from "@/services/ai-agents/ai-agents.types";
import { NavigationCount } from "../NavigationBadgeIndicator";
import { useInboxNavigation } from "../use-inbox-navigation-state";
import { AiAgentsOutcomeItems } from "./AiAgentsOutcomeItems";
import { useAiAgentChatCount } from "./use-ai-agent-chat-count";

function AllAgentsItem({ label }: { label: string }) {
  const path = getAiAgentChatsPath();
  return (
    <SideNavigationItem
      as={FrameLink}
      to={path}
      prefetch="intent"
      label={label}
      leftNode={{ kind: "icon", source: Chats }}
      active={useInboxNavigation().isAiAgentPageActive(path)}
    />
  );
}

interface AiAgentNavigationItemProps {
  agent: AiAgent;
  isOnlyAgent: boolean;
  withDivider: boolean;
}

function AiAgentNavigationItem({ agent, isOnlyAgent, withDivider }: AiAgentNavigationItemProps) {
  const { isAiAgentPageActive } = useInboxNavigation();
  const path = getAiAgentChatsPath(agent.id);
  const chatCount = useAiAgentChatCount(agent.platform_bot_id);
  // A single agent's item also stands for the list of all agents, which has no item then.
  const isActive = isAiAgentPageActive(path) || (isOnlyAgent && isAiAgentPageActive(getAiAgentChatsPath()));
  return (
    <SideNavigationItem
      as={FrameLink}
      to={path}
      prefetch="intent"
      label={agent.name}
      leftNode={{ kind: "avatar", ...getAiAgentAvatarProps(agent), "aria-hidden": true }}
      active={isActive}
      rightNode={<NavigationCount count={chatCount} isActive={isActive} />}
      withDivider={withDivider}
    />
  );
}

const PLAIN_ITEMS = <AllAgentsItem label="Active chats" />;

function OwnAgentsItems() {
  const { orderedAgents } = useOrderedAiAgents();
  if (orderedAgents.length === 0) return PLAIN_ITEMS;
  const isOnlyAgent = orderedAgents.length === 1;
  return (
    <>
      {!isOnlyAgent && <AllAgentsItem label="All" />}
      {orderedAgents.map((agent) => (
        <AiAgentNavigationItem
          key={agent.id}
          agent={agent}
          isOnlyAgent={isOnlyAgent}
          withDivider={!isOnlyAgent && agent === orderedAgents.at(-1)}
        />
      ))}
    </>
  );
}

export function AiAgentsNavigationItems() {
  const isPlain = !aiAgentsQuery.useQuery().data;
  return (
    <>
      {isPlain ? PLAIN_ITEMS : <OwnAgentsItems />}
      <AiAgentsOutcomeItems isPlain={isPlain} />
    </>
  );
}
