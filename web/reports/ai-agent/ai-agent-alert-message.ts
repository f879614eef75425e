/*
 * Turns a report's agents and the filter's selected ids into one sentence about the disabled ones,
 * or into undefined. The list is narrowed to the selection first, so every later count concerns
 * only the agents the report covers.
 */
import type { AiAgent } from "@/services/ai-agents/ai-agents.types";

const DEFAULT_NAME = "AI agent";

/** Says which of the report's AI agents are switched off; nothing when that doesn't explain its figures. */
export function getAiAgentAlertMessage(
  allAgents: readonly Pick<AiAgent, "name" | "enabled" | "platform_bot_id">[],
  selectedIds: readonly string[] = [],
): string | undefined {
  const isFiltered = selectedIds.length > 0;
  const agents = allAgents.filter(({ platform_bot_id }) => !isFiltered || selectedIds.includes(platform_bot_id));
  const disabled = agents.filter(({ enabled }) => !enabled);
  const [first] = disabled;
  if (!first) return undefined;
  if (agents.length === 1) {
    return `${first.name === DEFAULT_NAME ? "AI Agent" : `AI Agent ${first.name}`} is not accepting chats.`;
  }
  if (disabled.length === agents.length) return "All AI Agents aren't accepting chats.";
  // A partial outage is mentioned only under a filter: one disabled agent of two gives undefined
  // when nothing is selected.
  return isFiltered ? "Some AI Agents are not accepting chats." : undefined;
}
