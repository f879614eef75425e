import { useHasEnabledAiAgent } from "@/services/ai-agents/agents/use-has-enabled-ai-agent";
import type { Campaign } from "../model/campaign.types";

export type AiCampaignAgentState = "Loading" | "RequiresAgent" | "Handled";

/** Undefined for a campaign that no AI agent sends. A failed check raises no alarm. */
export function useAiCampaignAgentState({ isAiCampaign, groupId }: Campaign): AiCampaignAgentState | undefined {
  const { hasEnabledAiAgent, isLoading, isError } = useHasEnabledAiAgent({ enabled: isAiCampaign, groupId });
  if (!isAiCampaign) return undefined;
  if (isLoading) return "Loading";
  return hasEnabledAiAgent || isError ? "Handled" : "RequiresAgent";
}
