import { useQueries } from "@tanstack/react-query";
import { aiAgentSkillQuery } from "@/services/ai-agents/agents/agents.get";
import { useEnabledAiAgents } from "@/services/ai-agents/agents/use-enabled-ai-agents";
import { AiAgentSkillSlug } from "@/services/ai-agents/ai-agents.types";

export type LeadsInsight = { kind: "hireAiAgent" } | { kind: "customizeAiAgent"; agentId: string };

/** What would make an AI agent ask for contact details. There is none if one does, or while that is unknown. */
export function useLeadsAiAgentInsight(): LeadsInsight | undefined {
  const agents = useEnabledAiAgents();
  const skills = useQueries({
    queries: (agents ?? []).map(({ id }) =>
      aiAgentSkillQuery.getOptions({ agentId: id, slug: AiAgentSkillSlug.CustomerDataPrechat }),
    ),
  });
  if (!agents) return undefined;
  const [first] = agents;
  if (!first) return { kind: "hireAiAgent" };
  const isNeeded = skills.every(({ isSuccess, data }) => isSuccess && !data?.enabled);
  return isNeeded ? { kind: "customizeAiAgent", agentId: first.id } : undefined;
}
