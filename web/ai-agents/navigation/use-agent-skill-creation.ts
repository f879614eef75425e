/*
 * Provides the action behind a button that starts a new skill. It needs both the right to manage
 * agents and the sales flag; the same condition switches the summary query on, so nobody else
 * causes that request.
 */
import { useNavigate } from "react-router";
import { buildSkillBuilderPath, type SkillBuilderState } from "@/foundation/paths/skill-builder-entry";
import { getAiAgentSkillsPath } from "@/services/ai-agents/agents/ai-agent-links";
import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";
import { track } from "@/services/analytics/analytics.instance";
import { EnvironmentFlag, useEnvironmentFlag } from "@/services/flags/environment-flags.instance";
import { chatSkillsSummaryQuery } from "@/services/workflows/workflows.summary";

/** Opens the skill builder for an agent, from any page of the section; null where that isn't offered. */
export function useAgentSkillCreation(agentId: string): (() => void) | null {
  const navigate = useNavigate();
  const isSalesEnabled = useEnvironmentFlag(EnvironmentFlag.AiAgentsSalesSection);
  // The hook stands first in the && on purpose: after the flag it would be skipped whenever the
  // flag is off, and the order of hooks would change.
  const canCreateSkill = useCanManageAiAgents() && isSalesEnabled;
  const { data: summary } = chatSkillsSummaryQuery.useQuery(undefined, { enabled: canCreateSkill });
  if (!canCreateSkill) return null;

  return () => {
    const state: SkillBuilderState = { agentId };
    void navigate(buildSkillBuilderPath({ from: getAiAgentSkillsPath(agentId) }), { state });
    // Until the summary has loaded, or if it lacks this agent, the total counts as 0 and
    // has_custom_skills is reported as false.
    track().customSkillCreationStarted({
      ai_agent_id: agentId,
      has_custom_skills: (summary?.chat_skills[agentId]?.total ?? 0) > 0,
      source: "ai_agent_navigation",
    });
  };
}
