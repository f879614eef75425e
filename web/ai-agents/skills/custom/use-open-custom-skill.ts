import { useParams } from "react-router";
import { useOpenSkill } from "@/playbook/navigation/use-open-skill";
import { getAiAgentSkillsPath } from "@/services/ai-agents/agents/ai-agent-links";

/** Opens a skill, or a screen below it, with this agent's skills as the page to return to. */
export function useOpenCustomSkill(): (id: string, path?: string) => void {
  const { agentId = "" } = useParams();
  const openSkill = useOpenSkill();
  return (id, path) => openSkill(id, { path, from: getAiAgentSkillsPath(agentId) });
}
