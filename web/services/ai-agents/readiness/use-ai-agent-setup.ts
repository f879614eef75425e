/*
 * Combines the agent's own settings, its knowledge sources, the working channels and the routing
 * of its teams into the input for the readiness status.
 */
import { useAiAgentSources } from "../../knowledge/use-ai-agent-sources";
import { aiAgentQuery } from "../agents/agents.get";
import type { AiAgentSetup } from "./readiness-status";
import { useManualRoutingInfo } from "./use-manual-routing-info";
import { useOperationalChannels } from "./use-operational-channels";

/** What decides whether an agent answers customers; undefined until the channels' states are known. Suspends. */
export function useAiAgentSetup(agentId: string): (AiAgentSetup & { isBlockedByManualRouting: boolean }) | undefined {
  const { enabled: isAcceptingChats, teams } = aiAgentQuery.useSuspenseQuery(agentId).data;
  const { hasAtLeastOneUsableSource: hasSources } = useAiAgentSources({ agentId });
  const { operationalChannelIds, isSettled } = useOperationalChannels();
  // Teams that are only partly on manual routing don't block the agent. While the routing info
  // loads, its status is "none", so this is false.
  const isBlockedByManualRouting = useManualRoutingInfo(teams).status === "all";
  if (!isSettled) return undefined;
  return {
    hasActiveMessagingChannel: operationalChannelIds.size > 0,
    isAcceptingChats,
    hasSources,
    isBlockedByManualRouting,
  };
}
