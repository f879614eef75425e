import { FRESHNESS } from "@/foundation/query/freshness";
import type { InternalAgent } from "../ai-agents/ai-agents.types";
import { internalAgentsQuery } from "../ai-agents/internal-agents/internal-agents.list";

export const InternalAgentTemplate = { Copilot: "one", ReplySuggestions: "reply-suggestions" } as const;
type Template = (typeof InternalAgentTemplate)[keyof typeof InternalAgentTemplate];

export const findInternalAgent = (agents: readonly InternalAgent[] | undefined, template: Template) =>
  agents?.find(({ agent_template }) => agent_template.name === template);

/** The agents that answer from the Copilot's knowledge. Rejects in a workspace without them. */
export async function getCopilotAgentIds(): Promise<string[]> {
  const agents = await internalAgentsQuery.ensure();
  return [InternalAgentTemplate.Copilot, InternalAgentTemplate.ReplySuggestions].map((template) => {
    const agent = findInternalAgent(agents, template);
    if (!agent) throw new Error(`The workspace has no internal agent "${template}"`);
    return agent.id;
  });
}

/** Undefined while loading, and in a workspace without that agent. Composers mount with every chat, so it never ages. */
export function useGetReplySuggestionsAgent({ enabled = true } = {}): InternalAgent | undefined {
  const { data } = internalAgentsQuery.useQuery(undefined, { ...FRESHNESS.fixed, enabled });
  return findInternalAgent(data, InternalAgentTemplate.ReplySuggestions);
}
