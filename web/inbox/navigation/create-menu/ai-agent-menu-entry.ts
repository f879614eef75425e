import type { AiAgent } from "@/services/ai-agents/ai-agents.types";

export interface AiAgentMenuEntry {
  label: "Set up AI Agent" | "Create AI Agent";
  /** Why the only agent answers nobody, or nothing well. */
  problem?: "off" | "no-knowledge";
}

/** One agent is set up first; once several are there and at work, the menu offers another. */
export function getAiAgentMenuEntry(agents: readonly Pick<AiAgent, "enabled" | "sources">[]): AiAgentMenuEntry {
  const hasKnowledge = agents.some(({ sources }) => sources.length > 0);
  const isAnyEnabled = agents.some(({ enabled }) => enabled);
  if (agents.length > 1 && isAnyEnabled) return { label: "Create AI Agent" };
  if (agents.length === 1 && !hasKnowledge) return { label: "Set up AI Agent", problem: "no-knowledge" };
  if (agents.length === 1 && !isAnyEnabled) return { label: "Set up AI Agent", problem: "off" };
  return { label: "Set up AI Agent" };
}
