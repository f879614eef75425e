import { useState } from "react";
import { useHasEnabledAiAgent } from "@/services/ai-agents/agents/use-has-enabled-ai-agent";

/**
 * Whether an AI agent is to write a team's campaign. Without a `storedValue` it starts on where the team has an enabled
 * agent. The user's choice counts only for the team that it was made for.
 */
export function useAiPersonalization(groupId: string, storedValue?: boolean) {
  const { hasEnabledAiAgent, agentId, isLoading, isError } = useHasEnabledAiAgent({ groupId });
  const [choice, setChoice] = useState<{ groupId: string; isOn: boolean }>();
  return {
    hasEnabledAiAgent,
    aiAgentId: agentId,
    isAiAgentLoading: isLoading,
    /** The team has no enabled agent, as far as the check has told. */
    needsAiAgent: !hasEnabledAiAgent && !isLoading && !isError,
    isAiCampaign: choice?.groupId === groupId ? choice.isOn : (storedValue ?? hasEnabledAiAgent),
    setAiCampaignChecked: (isOn: boolean) => setChoice({ groupId, isOn }),
  };
}

export type AiPersonalization = ReturnType<typeof useAiPersonalization>;
