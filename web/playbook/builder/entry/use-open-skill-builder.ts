import { useNavigate, useParams } from "react-router";
import { buildSkillBuilderPath, type SkillBuilderState } from "@/foundation/paths/skill-builder-entry";
import { getAiAgentPaths } from "@/services/ai-agents/agents/get-ai-agent-paths";
import { track } from "@/services/analytics/analytics.instance";

/** For an AI agent's pages: opens the skill builder for that agent. A prompt is sent at once. */
export function useOpenSkillBuilder({ hasCustomSkills }: { hasCustomSkills: boolean }): (prompt?: string) => void {
  const navigate = useNavigate();
  const { agentId = "" } = useParams();
  return (prompt = "") => {
    track().customSkillCreationStarted({ ai_agent_id: agentId, has_custom_skills: hasCustomSkills });
    const from = getAiAgentPaths().agent(agentId, "skills");
    const state: SkillBuilderState = { agentId, autoSend: prompt !== "" };
    void navigate(buildSkillBuilderPath({ prompt, from }), { state });
  };
}
