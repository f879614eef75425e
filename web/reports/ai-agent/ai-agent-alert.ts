/*
 * Builds the alert for a report's disabled agents together with the label of its button. The label
 * is present even without a message, and is singular only when the one agent in scope is disabled.
 */
import type { AiAgent } from "@/services/ai-agents/ai-agents.types";

/**
 * Lower case, because the agent's name is lowercased before the comparison.
 */
const DEFAULT_NAME = "ai agent";

interface AiAgentAlert {
  message?: string;
  buttonLabel: string;
}

/** Says which of the report's AI agents are switched off; nothing when that doesn't explain its figures. */
export function getAiAgentAlert(
  allAgents: readonly Pick<AiAgent, "name" | "enabled" | "platform_bot_id">[],
  selectedIds: readonly string[] = [],
): AiAgentAlert {
  const isFiltered = selectedIds.length > 0;
  const agents = allAgents.filter(({ platform_bot_id }) => !isFiltered || selectedIds.includes(platform_bot_id));
  const disabled = agents.filter(({ enabled }) => !enabled);
  const [first] = disabled;
  if (first && agents.length === 1) {
    const name = first.name.toLowerCase() === DEFAULT_NAME ? "AI Agent" : `AI Agent ${first.name}`;
    return { message: `${name} is not accepting chats.`, buttonLabel: "AI Agent settings" };
  }
  const buttonLabel = "AI Agents settings";
  // Without the check on `first`, an empty list would pass as 0 === 0 and claim that all are off.
  if (first && disabled.length === agents.length)
    return { message: "All AI Agents aren't accepting chats.", buttonLabel };
  if (first && isFiltered) return { message: "Some AI Agents are not accepting chats.", buttonLabel };
  return { buttonLabel };
}
