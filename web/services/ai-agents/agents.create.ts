/*
 * Creates an AI agent through the service and adds the returned record to the caches, without
 * letting a cache failure turn the creation into an error.
 */
import { unwrap } from "@/foundation/http/api-client";
import { logError } from "@/foundation/observability/log-error";
import { createMutationHook } from "@/foundation/query/resource";
import { aiAgentsClient } from "./agents.instance";
import { aiAgentsQuery } from "./agents.list";
import { cacheAiAgent } from "./agents.patch";
import type { AiAgentChanges } from "./ai-agents.types";

/**
 * The id is left out because it is known only from the response, where onSuccess reads it.
 */
export type AiAgentCreateRequest = Omit<AiAgentChanges, "id">;

export const useCreateAiAgentMutation = createMutationHook({
  mutationFn: ({ data }: { data: AiAgentCreateRequest }) => unwrap(aiAgentsClient().create(data)),
  async onSuccess(agent) {
    try {
      // The agent is cached before its id joins the list, so a reader of the list can find the
      // entry behind the id.
      cacheAiAgent(agent);
      await aiAgentsQuery.addId(agent.id);
    } catch (error) {
      // The agent exists, so the caller goes on.
      logError("[agents.create] Failed to synchronize cache after successful agent creation", error, {
        extra: { agentId: agent.id, queryKey: aiAgentsQuery.key },
      });
      // The list may lack the new id after a failure, so it is marked to be read again.
      void aiAgentsQuery.invalidate();
    }
  },
});
