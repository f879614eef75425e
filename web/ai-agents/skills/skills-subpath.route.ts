import { type ClientLoaderFunctionArgs, redirect } from "react-router";
import { getAiAgentSkillsPath } from "@/services/ai-agents/agents/ai-agent-links";

/** Skills had pages of their own below this tab. */
export const clientLoader = ({ params: { agentId = "" } }: ClientLoaderFunctionArgs) =>
  redirect(getAiAgentSkillsPath(agentId));

export default function SkillsSubpath() {
  return null;
}
