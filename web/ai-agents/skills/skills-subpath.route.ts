import { type LoaderFunctionArgs, redirect } from "react-router";
import { getAiAgentSkillsPath } from "@/services/ai-agents/agents/ai-agent-links";

/** Skills had pages of their own below this tab. */
export const loader = ({ params: { agentId = "" } }: LoaderFunctionArgs) => redirect(getAiAgentSkillsPath(agentId));
