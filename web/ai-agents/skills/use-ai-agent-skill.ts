import { useParams } from "react-router";
import { aiAgentSkillQuery } from "@/services/ai-agents/agents/agents.get";
import type { AiAgentSkill, AiAgentSkillSlug } from "@/services/ai-agents/ai-agents.types";

/** A skill of the route's agent. Suspends until it is loaded; one that the agent lacks is off. */
export function useAiAgentSkill(slug: AiAgentSkillSlug): AiAgentSkill {
  const { agentId = "" } = useParams();
  return aiAgentSkillQuery.useSuspenseQuery({ agentId, slug }).data ?? { slug, enabled: false };
}
