import { unwrapDeletion } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { aiAgentsClient } from "./agents.instance";
import { AI_AGENT_CHANGES } from "./agents.keys";
import { forgetAiAgent } from "./agents.list";

/** Deletes an agent without its knowledge. */
export const useDeleteAiAgent = createMutationHook({
  scope: AI_AGENT_CHANGES,
  mutationFn: ({ data }: { data: { id: string } }) => unwrapDeletion(aiAgentsClient().delete(data)),
  onSuccess: (_, { data: { id } }) => forgetAiAgent(id),
});
