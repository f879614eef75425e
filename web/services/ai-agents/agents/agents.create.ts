/*
 * Creates an agent and brings it into the cache. The request goes through createListedOnce, which
 * gets the means to list the agents, to recognize the requested one and to patch it. On success
 * the record is cached and its id joins the list; a failure there is logged and doesn't reach the
 * caller.
 */
import { unwrap } from "@/foundation/http/api-client";
import { logError } from "@/foundation/observability/log-error";
import { createListedOnce, toEntityList } from "@/foundation/query/create-listed-once";
import { createMutationHook } from "@/foundation/query/resource";
import type { AiAgentChanges } from "../ai-agents.types";
import { aiAgentsClient } from "./agents.instance";
import { aiAgentsQuery } from "./agents.list";
import { cacheAiAgent } from "./agents.patch";

export type AiAgentCreateRequest = Omit<AiAgentChanges, "id">;

const createAiAgent = createListedOnce(
  toEntityList({ fetch: () => unwrap(aiAgentsClient().list()) }, ({ id }) => id),
  {
    create: (agent: AiAgentCreateRequest) => unwrap(aiAgentsClient().create(agent)),
    // The id isn't known before creation, so the name has to identify the agent.
    isRequested: (made, { name }) => made.name === name,
    update: ({ id }, agent) => unwrap(aiAgentsClient().patch({ ...agent, id })),
  },
);

export const useCreateAiAgentMutation = createMutationHook({
  mutationFn: ({ data }: { data: AiAgentCreateRequest }, attempt) => createAiAgent(data, attempt),
  async onSuccess(agent) {
    try {
      // The record goes first, so the list doesn't name an agent that isn't cached yet.
      cacheAiAgent(agent);
      await aiAgentsQuery.addId(agent.id);
    } catch (error) {
      // The agent exists, so the caller goes on.
      logError("[agents.create] Failed to synchronize cache after successful agent creation", error, {
        extra: { agentId: agent.id, queryKey: aiAgentsQuery.key },
      });
      // Not awaited, so the mutation doesn't wait for the list.
      void aiAgentsQuery.invalidate();
    }
  },
});
