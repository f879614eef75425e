import type { NavigateFunction } from "react-router";
import { PLAYBOOK } from "@/foundation/paths/location-name";
import { buildSkillBuilderPath, type SkillBuilderState } from "@/foundation/paths/skill-builder-entry";
import { aiAgentsQuery } from "@/services/ai-agents/agents/agents.list";
import { getAiAgentSkillsPath } from "@/services/ai-agents/agents/ai-agent-links";
import { track } from "@/services/analytics/analytics.instance";
import { chatSkillsSummaryQuery } from "@/services/workflows/workflows.summary";

/** Opens the skill builder for the only AI agent. Otherwise the playbook lets the user choose one. */
export async function openAgentSkillCreation(navigate: NavigateFunction): Promise<void> {
  const agentIds = await aiAgentsQuery.ensure().catch(() => []);
  const [agentId] = agentIds;
  if (!agentId || agentIds.length > 1) return void navigate(`${PLAYBOOK}?source=inbox_menu`);

  const state: SkillBuilderState = { agentId };
  void navigate(buildSkillBuilderPath({ from: getAiAgentSkillsPath(agentId) }), { state });
  const summary = await chatSkillsSummaryQuery.ensure().catch(() => undefined);
  track().customSkillCreationStarted({
    ai_agent_id: agentId,
    has_custom_skills: (summary?.chat_skills[agentId]?.total ?? 0) > 0,
    source: "inbox_menu",
  });
}
