import type { InternalAgent } from "../ai-agents/ai-agents.types";
import { internalAgentsQuery } from "../ai-agents/internal-agents.list";

export const InternalAgentTemplate = { Copilot: "one", ReplySuggestions: "reply-suggestions" } as const;
type Template = (typeof InternalAgentTemplate)[keyof typeof InternalAgentTemplate];

export const findInternalAgent = (agents: readonly InternalAgent[] | undefined, template: Template) =>
  agents?.find(({ agent_template }) => agent_template.name === template);

/** Undefined while loading, and in a workspace without that agent. */
export function useGetReplySuggestionsAgent({ enabled = true } = {}): InternalAgent | undefined {
  const { data } = internalAgentsQuery.useQuery(undefined, { enabled });
  return findInternalAgent(data, InternalAgentTemplate.ReplySuggestions);
}
