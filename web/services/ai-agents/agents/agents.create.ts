import { unwrap } from "@/foundation/http/api-client";
import { createOnce } from "@/foundation/http/create-once";
import { logError } from "@/foundation/observability/log-error";
import { createMutationHook } from "@/foundation/query/resource";
import type { AiAgentChanges } from "../ai-agents.types";
import { aiAgentsClient } from "./agents.instance";
import { aiAgentsQuery } from "./agents.list";
import { cacheAiAgent } from "./agents.patch";

export type AiAgentCreateRequest = Omit<AiAgentChanges, "id">;

const createAiAgent = createOnce({
  create: (agent: AiAgentCreateRequest) => unwrap(aiAgentsClient().create(agent)),
  getMark: aiAgentsQuery.read,
  async find({ name }, earlierIds) {
    const agents = await unwrap(aiAgentsClient().list());
    return agents.find((agent) => agent.name === name && !earlierIds.includes(agent.id));
  },
});

export const useCreateAiAgentMutation = createMutationHook({
  mutationFn: ({ data }: { data: AiAgentCreateRequest }) => createAiAgent(data),
  async onSuccess(agent) {
    try {
      cacheAiAgent(agent);
      await aiAgentsQuery.addId(agent.id);
    } catch (error) {
      // The agent exists, so the caller goes on.
      logError("[agents.create] Failed to synchronize cache after successful agent creation", error, {
        extra: { agentId: agent.id, queryKey: aiAgentsQuery.key },
      });
      void aiAgentsQuery.invalidate();
    }
  },
});
