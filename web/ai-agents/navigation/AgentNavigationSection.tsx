import { Suspense, useRef } from "react";
import { useParams } from "react-router";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { SkeletonWrapper } from "@/design-system/skeleton/SkeletonWrapper";
import { useOrderedAiAgents } from "@/services/ai-agents/agents/use-ordered-ai-agents";
import { AgentTabsNavigation } from "./AgentTabsNavigation";
import { getAgentTabs } from "./use-agent-tabs";

/** Together with the gaps, the placeholders are as high as the tabs with the line below them. */
const TAB_HEIGHT = 29;

function AgentNavigationSkeleton() {
  return (
    <SkeletonWrapper variant="vertical" animated role="status" aria-label="Loading">
      <SkeletonText width="100%" height={36} />
      {getAgentTabs(false).map(({ id }) => (
        <SkeletonText key={id} width="100%" height={TAB_HEIGHT} />
      ))}
    </SkeletonWrapper>
  );
}

/** The tabs of the open agent, and on other pages those of the agent that was open last. */
export function AgentNavigationSection() {
  const { orderedAgents } = useOrderedAiAgents();
  const { agentId } = useParams();
  const lastId = useRef<string>(undefined);
  const find = (id: string | undefined) => orderedAgents.find((agent) => agent.id === id);
  const agent = find(agentId) ?? find(lastId.current) ?? orderedAgents[0];
  lastId.current = agent?.id;
  if (!agent) return null;
  return (
    <Suspense fallback={<AgentNavigationSkeleton />}>
      <AgentTabsNavigation key={agent.id} agent={agent} agents={orderedAgents} />
    </Suspense>
  );
}
