/*
 * Changes an AI agent through the service and writes the returned record to the caches.
 */
import { unwrap } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { aiAgentQuery, refreshAiAgent, splitAiAgent } from "./agents.get";
import { aiAgentsClient } from "./agents.instance";
import { AI_AGENT_CHANGES, aiAgentsKeys } from "./agents.keys";
import type { AiAgentChanges, AiAgentRecord } from "./ai-agents.types";

/**
 * Skills go into entries of their own while the record is split, and the agent is then stored with
 * just their slugs.
 */
export const cacheAiAgent = (agent: AiAgentRecord): void => aiAgentQuery.set(agent.id, splitAiAgent(agent));

/**
 * Mutations with the same scope run one after another in TanStack Query, so a second change waits
 * for the first.
 */
export const usePatchAiAgent = createMutationHook({
  mutationKey: aiAgentsKeys.patch,
  scope: AI_AGENT_CHANGES,
  mutationFn: ({ data }: { data: AiAgentChanges }) => unwrap(aiAgentsClient().patch(data)),
  async onSuccess(agent, { data }) {
    // Changing the languages changes the agent's generated description.
    if (data.language_codes) await refreshAiAgent(agent.id);
    cacheAiAgent(agent);
  },
});
