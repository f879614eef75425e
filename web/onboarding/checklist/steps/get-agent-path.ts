import { getAiAgentPaths } from "@/services/ai-agents/agents/get-ai-agent-paths";

/** Leads to the page that the AI agent opens on; without an agent, to their section. */
export const getAgentPathFromChecklist = (agentId: string | null): string =>
  `${agentId ? getAiAgentPaths().agent(agentId) : getAiAgentPaths().base}?ref=onboarding_checklist`;
